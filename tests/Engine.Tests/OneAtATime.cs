// The engine has one thread and one running world; so have its tests.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
