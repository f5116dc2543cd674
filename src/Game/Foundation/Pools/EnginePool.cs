/*
 * Lends out copies of one template and tracks those in use, so that ReleaseAll can call them back.
 * InitPool must come before the first Get. Get reuses the copy released last or creates one, and
 * Release hides it and keeps or destroys it.
 */
namespace Tavolix.Foundation;

/// <summary>A pool whose four steps a subclass may change. What is given back beyond its size is destroyed.</summary>
public class EnginePool<T> where T : Component
{
    readonly Stack<T> idle = new();
    readonly List<T> activeObject = [];
    Template? template;
    Node? parent;
    int max;

    public void InitPool(Template template, Node parent, int max = 10000)
    {
        this.template = template;
        this.parent = parent;
        this.max = max;
    }

    public T Get()
    {
        if (template is null) throw new InvalidOperationException("You need to call InitPool before using it.");
        var obj = idle.TryPop(out var copy) ? copy : CreateSetup();
        GetSetup(obj);
        activeObject.Add(obj);
        return obj;
    }

    public void Release(T obj)
    {
        // Removing first also rejects objects this pool never lent, before any step touches them.
        if (!activeObject.Remove(obj)) throw new InvalidOperationException($"{obj.Node.Name} was given back already.");
        ReleaseSetup(obj);
        // The limit counts idle copies only; any number may be in use.
        if (idle.Count < max) idle.Push(obj);
        else DestroySetup(obj);
    }

    public void ReleaseAll()
    {
        while (activeObject.Count > 0) Release(activeObject[0]);
    }

    protected virtual T CreateSetup() => template!.Create<T>(parent);
    protected virtual void GetSetup(T obj) => obj.Node.IsActive = true;
    protected virtual void ReleaseSetup(T obj) => obj.Node.IsActive = false;
    protected virtual void DestroySetup(T obj) => obj.Node.Destroy();
}
