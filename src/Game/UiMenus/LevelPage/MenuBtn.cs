using R3;

namespace Tavolix.UiMenus;

public enum LockType { None, Level }

/// <summary>A feature's button that stays locked until the player reaches a level. <see cref="HomeButton.As"/> fills in its parts.</summary>
public class MenuBtn : Component
{
    public Button mainButton = null!;
    public Node lockFrame = null!;
    public Label lockCondition = null!;
    public LockType lockType;
    public int levelRequire;

    /// <summary>An override calls this too.</summary>
    protected override void OnFirstRun()
    {
        GameManager.Instance.Level.ReactiveProperty.Subscribe(CheckLevelCondition).RegisterTo(Life);
        SettingDataSave.Instance.GetLanguage().ReactiveProperty.Subscribe(OnLanguageChanged).RegisterTo(Life);
    }

    public virtual void SetUp(int level)
    {
        lockType = LockType.Level;
        levelRequire = level;
        CheckLevelCondition(GameManager.Instance.Level);
        WriteCondition();
    }

    public void CheckLevelCondition(int level) => lockFrame.IsActive = lockType == LockType.Level && level < levelRequire;

    public bool CheckCanAction() => lockType != LockType.Level || GameManager.Instance.Level >= levelRequire;

    public void OnLanguageChanged(string language) => WriteCondition();

    /// <summary>The action runs only while the button is unlocked, for as long as the button lives.</summary>
    public void SetOnClickDestination(Action onClick) => mainButton.SetOnClickDestination(() => ActionOnClick(onClick)).RegisterTo(Life);
    public void SetOnClickDestination(Func<Task> onClick) => mainButton.SetOnClickDestination(() => TaskOnClick(onClick)).RegisterTo(Life);

    public void ActionOnClick(Action onClick)
    {
        if (CheckCanAction()) onClick();
    }

    public Task TaskOnClick(Func<Task> onClick) => CheckCanAction() ? onClick() : Task.CompletedTask;

    void WriteCondition() => lockCondition.Text = Kit.LevelName(levelRequire);
}
