/*
 * Lets the player try on looks and a name, and writes them to the profile only on saving.
 * OnFirstRun makes a ChoiceGroup per tab and fills it with cells; a click on a cell selects it,
 * opens or closes the hint for locked things and works out the save button anew. SaveAction writes
 * the choices, saves them on the device and pushes them, and OnPushed ends the attempt. Groups,
 * Shelves and the calls that fill them share the same indices, so their order must agree.
 * isProcessing holds off a second save during a push, while HasUnsentChanges lets a failed one be
 * repeated.
 */
using System.Numerics;
using SkiaSharp;

namespace Tavolix.Server;

/// <summary>The editor of the player's name and looks. Locked things can be tried on, but not saved.</summary>
public sealed partial class PopupEditProfile : Component
{
    const int HowToCollect = 394, BadLength = 1423, Updated = 1424, SavedHereOnly = 1425;
    const float AlertDisplayTime = 3, HintSeconds = 0.3f;
    static readonly SKColor successColor = Look.Go.Top, failColor = Look.Warning.Top;

    /// <summary>
    /// The running animation of the hint. ScaleHint cancels it before starting another, so that
    /// opening and closing do not both drive the scale.
    /// </summary>
    TweenHandle hintMotion;
    bool isProcessing;

    /// <summary>In the order of the tabs: avatars, frames, badges, name effects. Empty until the editor is first shown.</summary>
    public ChoiceGroup[] Groups { get; private set; } = [];

    static UserProfileDataSave Profile => UserProfileDataSave.Instance;

    protected override void OnFirstRun()
    {
        var owned = ProfileDataSave.Instance;
        var catalogue = ProfileGlobalConfig.Instance;
        inputName.Text = Profile.UserName;
        lblID.Text = PopupProfileView.IdLine;
        Groups =
        [
            new(() => Profile.AvatarIndex, userAvatarFrame.SetUpAvatar),
            new(() => Profile.AvatarFrameIndex, userAvatarFrame.SetUpFrame),
            new(() => Profile.BadgeIndex, userAvatarFrame.SetUpBadge),
            new(() => Profile.EffectNameID, PreviewName),
        ];
        AddLooks(0, owned.AvatarDatas, catalogue.GetAvatarDataDetailWithIndex, UserAvatarFrame.AvatarSize);
        AddLooks(1, owned.FrameDatas, catalogue.GetFrameDataDetailWithIndex, UserAvatarFrame.FrameSize);
        AddLooks(2, owned.BadgeDatas, catalogue.GetBadgeDataDetailWithIndex, UserAvatarFrame.BadgeSize);
        AddNameEffects(3);
        // The cells have to be in their groups by now, as the saved choice is picked from among
        // them.
        foreach (var group in Groups) group.SelectSaved();
        UpdateSaveButtonState();

        // Attached after the field has been filled and the groups exist: the handler reads
        // Groups[3], which an earlier call would not find.
        inputName.Changed += _ =>
        {
            PreviewName(Groups[3].SelectedId);
            UpdateSaveButtonState();
        };
        Tabs.Changed += _ => PutLockedBack();
        btnSave.SetOnClickDestination(SaveAction);
        btnCloseHowToCollect.Clicked += CloseHowToCollect;
    }

    protected override void OnDisabled()
    {
        // This also drops the pending call that would hide the alert, so the alert is hidden by
        // hand; otherwise it would still be there when the editor is next shown.
        CancelCalls();
        alertLine.IsActive = false;
    }

    void AddLooks(int tab, IEnumerable<ProfileItem> items, Func<int, ProfileDataDetail?> find, float pictureSize)
    {
        foreach (int id in items.InDisplayOrder())
        {
            // An id that the catalogue does not know gets no cell.
            if (find(id) is not { } entry) continue;
            var cell = ProfileCellUI.Build(Shelves[tab].Node, Shelves[tab].Cell.X, pictureSize);
            cell.SetProfile(entry, IsOwned(items, id));
            Offer(Groups[tab], cell, entry);
        }
    }

    void AddNameEffects(int tab)
    {
        var owned = EffectNameDataSave.Instance;
        var order = owned.SortEffectNameData();
        // IndexOf gives -1 for an effect that the order does not list, so such effects come first.
        foreach (var effect in EffectNameGlobalConfig.Instance.effectNameDataDetails.OrderBy(effect => order.IndexOf(effect.Id)))
        {
            var cell = NameCellUI.Build(Shelves[tab].Node, Shelves[tab].Cell.X, Shelves[tab].Cell.Y);
            cell.SetIsCurrentUser(true, isOnlyChangeName: true);
            bool isOwned = IsOwned(owned.EffectNameDataSaveDetails, effect.Id);
            cell.SetUserNameEffect(effect.Id, isOwned, Profile.UserName, effect.particleEffectType, effect.vertexGradientType);
            Offer(Groups[tab], cell, effect);
        }
    }

    /// <summary>
    /// An item that is listed but still locked counts as not owned, just like one that is missing.
    /// </summary>
    static bool IsOwned(IEnumerable<ProfileItem> items, int id) => items.Any(item => item.Place == id && item.IsUnlocked);

    void Offer(ChoiceGroup group, ChoiceCell cell, ProfileRule rule)
    {
        group.Cells.Add(cell);
        cell.Button.Clicked += () =>
        {
            // Selecting comes first, because IsLocked then tells of the cell just clicked and not
            // of the one before.
            group.Select(cell);
            if (group.IsLocked) ShowHowToCollect(rule);
            else CloseHowToCollect();
            UpdateSaveButtonState();
        };
    }

    void PreviewName(int effectId) => userNameEffect.InitUserNameEffect(inputName.Text, effectId);

    /// <summary>
    /// Runs when the tab changes. Groups with a locked choice return to what is saved, while
    /// unlocked choices on other tabs are kept. Without this, a locked choice on a tab no longer in
    /// view would keep the save button off.
    /// </summary>
    void PutLockedBack()
    {
        foreach (var group in Groups)
            if (group.IsLocked) group.SelectSaved();
        CloseHowToCollect();
        UpdateSaveButtonState();
    }

    void UpdateSaveButtonState()
    {
        // An empty name is no change in itself. With a new avatar the button can still come on
        // while the field is empty, and the name is then judged in SaveAction.
        bool isChanged = (inputName.Text != "" && inputName.Text != Profile.UserName) || Groups.Any(group => group.IsChanged);
        // HasUnsentChanges keeps the button on with nothing edited, so that a push that failed can
        // be tried again.
        btnSave.IsInteractable = !isProcessing && (isChanged || UserProfileManager.Ins.HasUnsentChanges) && !Groups.Any(group => group.IsLocked);
    }

    void ShowHowToCollect(ProfileRule rule)
    {
        txtHowToCollect.Text = Kit.Text(HowToCollect, rule.HowToCollect);
        gameObjectHowToCollect.IsActive = true;
        ScaleHint(0, 1, Ease.OutBack, () => btnCloseHowToCollect.IsInteractable = true);
    }

    /// <summary>
    /// Shrinks from the present scale, so a hint closed when half open goes from 0.5 to 0 without a
    /// jump. The object stays active until the motion ends, and its button is off meanwhile.
    /// </summary>
    public void CloseHowToCollect()
    {
        if (!gameObjectHowToCollect.IsActive) return;
        btnCloseHowToCollect.IsInteractable = false;
        ScaleHint(gameObjectHowToCollect.LocalScale.X, 0, Ease.InBack, () => gameObjectHowToCollect.IsActive = false);
    }

    void ScaleHint(float from, float to, Easing ease, Action done)
    {
        hintMotion.Cancel();
        hintMotion = Tween.Run(from, to, HintSeconds, scale => gameObjectHowToCollect.LocalScale = new Vector3(scale),
            ease, owner: this, onDone: done);
    }

    /// <summary>What is saved stays on the device even when the server cannot be told.</summary>
    public void SaveAction()
    {
        // The same conditions as for the button, checked again because this method is public and
        // can be called without it.
        if (isProcessing || Groups.Any(group => group.IsLocked)) return;
        string name = inputName.Text;
        if (!PlayerName.IsAllowed(name))
        {
            ShowAlert(BadLength, failColor);
            return;
        }
        if (LaunchOptions.Current.Developer && name == ProfileGlobalConfig.Instance.HiddenProfileCode)
            PlayerResourceManager.Instance.SetResourceValue(CurrencyType.Money, 0);

        // Both flags are set before the push, whose callback resets them. Until success is
        // reported the changes count as unsent, even if the editor is closed meanwhile.
        isProcessing = true;
        UserProfileManager.Ins.HasUnsentChanges = true;
        Profile.UserName.Value = name;
        Profile.AvatarIndex.Value = Groups[0].SelectedId;
        Profile.AvatarFrameIndex.Value = Groups[1].SelectedId;
        Profile.BadgeIndex.Value = Groups[2].SelectedId;
        Profile.EffectNameID.Value = Groups[3].SelectedId;
        UpdateSaveButtonState();
        UserProfileManager.Ins.SaveData();
        UserProfileManager.Ins.PushSaveData(() => OnPushed(isSuccess: true), () => OnPushed(isSuccess: false));
    }

    /// <summary>
    /// The flag and the home screen are updated even if the editor has been destroyed; what follows
    /// the IsDestroyed check touches its own parts. isProcessing has to be cleared before the
    /// button is worked out, or the button would stay off.
    /// </summary>
    void OnPushed(bool isSuccess)
    {
        UserProfileManager.Ins.HasUnsentChanges = !isSuccess;
        if (isSuccess) HomeUserUI.Instance?.LoadUI();
        if (IsDestroyed) return;
        isProcessing = false;
        ShowAlert(isSuccess ? Updated : SavedHereOnly, isSuccess ? successColor : failColor);
        UpdateSaveButtonState();
    }

    void ShowAlert(int text, SKColor color)
    {
        lblAlert.Text = Kit.Text(text);
        lblAlert.Color = color;
        alertLine.IsActive = true;
        // Drops the timer of an earlier alert, so the new one gets its full time: alerts at 0 and
        // 2 seconds end at 5, not at 3. It cancels this component's other delayed calls too,
        // should any be added.
        CancelCalls();
        CallLater(AlertDisplayTime, () => alertLine.IsActive = false);
    }
}
