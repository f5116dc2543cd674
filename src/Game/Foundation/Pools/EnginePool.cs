namespace Tavolix.Foundation;

/// <summary>A pool whose four steps a subclass may change. What is given back beyond its size is destroyed.</summary>
public class EnginePool<T> where T : Component
{
    readonly Stack<T> idle = new();
    readonly List<T> m_ActiveObject = [];
    Template? m_Template;
    Node? m_Parent;
    int max;

    public void InitPool(Template template, Node parent, int max = 10000) => (m_Template, m_Parent, this.max) = (template, parent, max);

    public T Get()
    {
        if (m_Template is null) throw new InvalidOperationException("You need to call InitPool before using it.");
        var obj = idle.TryPop(out var copy) ? copy : CreateSetup();
        GetSetup(obj);
        m_ActiveObject.Add(obj);
        return obj;
    }

    public void Release(T obj)
    {
        if (!m_ActiveObject.Remove(obj)) throw new InvalidOperationException($"{obj.Node.Name} was given back already.");
        ReleaseSetup(obj);
        if (idle.Count < max) idle.Push(obj);
        else DestroySetup(obj);
    }

    public void ReleaseAll()
    {
        while (m_ActiveObject.Count > 0) Release(m_ActiveObject[0]);
    }

    protected virtual T CreateSetup() => m_Template!.Create<T>(m_Parent);
    protected virtual void GetSetup(T obj) => obj.Node.IsActive = true;
    protected virtual void ReleaseSetup(T obj) => obj.Node.IsActive = false;
    protected virtual void DestroySetup(T obj) => obj.Node.Destroy();
}
