/*
 * Fills both cards and carries out the choice. Initialize sets the live save against the copy that
 * UserDataManager holds, so a readable copy must have been downloaded before the window opens.
 * Keeping the cloud's save replaces the device's and leads on to ModalRestartGame; keeping the
 * device's only closes the window and uploads nothing.
 */
using R3;

namespace Tavolix.Backend;

/// <summary>Shows the cloud's save beside the device's, and lets the player keep one.</summary>
public sealed class ModalSyncData : Modal<ModalSyncDataContext.UIPresenter>;

public static partial class ModalSyncDataContext
{
    public sealed class UIPresenter : StackPresenter<LevelPause, UIView>
    {
        static UserDataManager Cloud => UserDataManager.Instance;

        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.CloudButton.SetOnClickDestination(OnCloudSyncData).RegisterTo(Open);
            View.LocalButton.SetOnClickDestination(OnLocalSyncData).RegisterTo(Open);
            var (local, cloud) = (UserProfileDataSave.Instance, Cloud.dataUserFromServer!);
            // Both comparisons are strict, so at equal levels neither card is lit.
            View.Local.Show(local, ResourceDataSave.Instance, SaveSummary.Day(Time.DeviceNow), isFurther: local.Level > cloud.Level);
            View.Cloud.Show(cloud, Cloud.dataResourceFromServer!, Cloud.GetLastSaveTime(), isFurther: cloud.Level > local.Level);
            Model.Begin();
        }

        public override void DidPopExit(Args args) => Model.End();

        async Task OnCloudSyncData()
        {
            Log.Info("OnCloudSyncData");
            // False means that the copy was not whole and the device's save is untouched, so the
            // window stays open for the other choice.
            if (await Cloud.SaveDataServerToLocal()) await GameWindows.Modals.OpenAsync<ModalRestartGame>();
            else CloudActions.Tell(CloudOutcome.Damaged);
        }

        Task OnLocalSyncData()
        {
            Log.Info("OnLocalSyncData");
            return CloseAsync();
        }
    }
}
