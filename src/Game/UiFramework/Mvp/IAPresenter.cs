namespace Tavolix.UiFramework;

/// <summary>What a window knows.</summary>
public interface IAModel
{
    Task Initialize(Args args) => Task.CompletedTask;
}

/// <summary>What a window consists of: references that its layout fills in.</summary>
public interface IAView
{
    Task Initialize(Args args) => Task.CompletedTask;
}

/// <summary>What a window does.</summary>
public interface IAPresenter
{
    Task Initialize(Args args);
}
