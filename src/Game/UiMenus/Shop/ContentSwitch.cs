namespace Tavolix.UiMenus;

/// <summary>A place kept for sliding between the shop's contents. It moves nothing and never calls back.</summary>
public sealed class ContentSwitch : Component
{
    public List<Node> contentList = [];
    public Node? mainShow, leftShow, rightShow, currentShow, targetShow;

    public void ShowContent(int targetId, Action? callBack) { }
}
