namespace Tavolix.Board;

/// <summary>A piece of the board that answers a tap.</summary>
public interface IClickable
{
    bool IsInteractable { get; }
    void AddListener(Action action);
    void RemoveListener(Action action);
    void SetInteract(bool value);
    void SetActive(bool value);
    void OnClick();
}
