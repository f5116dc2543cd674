namespace Tavolix.UiFramework;

/// <summary>A window's model: its data.</summary>
public interface IAModel
{
    Task Initialize(Args args) => Task.CompletedTask;
}

/// <summary>A window's view: the references that its layout fills in.</summary>
public interface IAView
{
    Task Initialize(Args args) => Task.CompletedTask;
}

/// <summary>A window's presenter: its behaviour.</summary>
public interface IAPresenter
{
    Task Initialize(Args args);
}

/// <summary>A part of a window that is set up once, without arguments.</summary>
public interface ISetupAble
{
    void Setup();
}
