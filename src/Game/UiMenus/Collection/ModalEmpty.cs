namespace Tavolix.UiMenus;

/// <summary>The Collection page of the home screen: a picture book of the dishes, with no rules and nothing stored.</summary>
public sealed class ModalEmpty : Modal
{
    const int Title = 2300;

    [Template(nameof(ModalEmpty))]
    static ModalEmpty Build() => TabPage.Build<ModalEmpty>(Title, "blue", out _);
}
