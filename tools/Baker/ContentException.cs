namespace Tavolix.Baker;

/// <summary>A fault in a content file that the person who edits it can mend.</summary>
public sealed class ContentException(string file, string reason) : Exception(reason)
{
    public string File { get; } = file;

    /// <summary>All such faults in what a bake has thrown: files are baked side by side, so there may be several.</summary>
    public static ContentException[] In(Exception failure) => failure switch
    {
        ContentException fault => [fault],
        AggregateException several => [.. several.Flatten().InnerExceptions.OfType<ContentException>()],
        _ => [],
    };
}
