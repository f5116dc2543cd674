namespace Tavolix.Shell;

/// <summary>The keys of music and effects. A key's clips are the sounds of the same name: SfxPickSkewer plays "sfx-pick-skewer-1" and on.</summary>
public enum AudioKey
{
    BgMainMenu = 0,
    BgGamePlay = 1,

    SfxDropSkewer = 10,
    SfxClearSkewer = 11,
    SfxPickSkewer = 12,
    SfxShipperArrived = 13,
    SfxShipperOrder = 14,
    SfxShipperLeave = 15,
    SfxShipperComplete = 16,
    SfxShipperFailed = 17,

    SfxUIClickBtn = 31,
    SfxUIWinGame = 32,
    SfxUILoseGame = 33,
    SfxUIRewardClaim = 34,
    SfxUINewObject = 35,
    SfxUICoinClaim = 36,
    SfxGasTorch = 37,
    SfxIceBreak = 38,
    SfxRaceHop,
    SfxRaceSplash,

    SfxCustomerHappy = 50,
    SfxCustomerAngry,
    SfxServingBell,
    SfxGrillUnlock,
    SfxLidOpen,
    SfxLidClose,
    SfxStoneBreak,
    SfxBoosterPack,
    SfxBoosterSwap,
    SfxBoosterFreezeClock,
    SfxBoosterExtraTime,
    SfxClockTick,
    SfxPopupOpen,
    SfxPopupClose,
}
