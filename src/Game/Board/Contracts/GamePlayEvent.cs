using System.Numerics;

namespace Tavolix.Board;

/// <summary>Changes the level run's count of blocks and, along with it, the asker's own.</summary>
public delegate void BlockUserFunction(ref int value);

/// <summary>
/// How the pieces of the board hear of each other inside a level. Whoever listens adds its handler and takes exactly that
/// one away again; a handler added or taken during a call counts from the next call on.
/// </summary>
public static class GamePlayEvent
{
    public static ref Action? OnCheckRefill => ref Heard.OnCheckRefill;
    public static ref Action? OnCheckDelivery => ref Heard.OnCheckDelivery;
    public static ref Action<Grill>? OnSpawnSmoke => ref Heard.OnSpawnSmoke;
    public static ref Action<DeliveryInfo>? OnDelivery => ref Heard.OnDelivery;
    public static ref Action<GrillSlot>? TryUnlockGrillByKey => ref Heard.TryUnlockGrillByKey;
    public static ref Action<Skewer>? OnRefillComplete => ref Heard.OnRefillComplete;
    public static ref Action<SkewerFrozenStack>? OnFrozenBreak => ref Heard.OnFrozenBreak;
    /// <summary>Where the stone stood.</summary>
    public static ref Action<Vector3>? OnBrickBreak => ref Heard.OnBrickBreak;
    public static ref Action<Skewer>? ForceToDelivery => ref Heard.ForceToDelivery;
    public static ref Action<Skewer>? ForceDropSkewer => ref Heard.ForceDropSkewer;
    public static ref Action? ForceDeselectSkewer => ref Heard.ForceDeselectSkewer;
    public static ref Action? ReOpenGrill => ref Heard.ReOpenGrill;
    public static ref Action<Skewer>? OnSelectSkewer => ref Heard.OnSelectSkewer;
    public static ref Action<Skewer>? OnDeselectSkewer => ref Heard.OnDeselectSkewer;
    public static ref BlockUserFunction? StackBlockUserAction => ref Heard.StackBlockUserAction;
    public static ref BlockUserFunction? PopBlockUserAction => ref Heard.PopBlockUserAction;
    /// <summary>The seconds by which the level's clock has moved on.</summary>
    public static ref Action<float>? OnInGameTimeChangeCallback => ref Heard.OnInGameTimeChangeCallback;

    public static ref Action? OnShipperArrived => ref Heard.OnShipperArrived;
    public static ref Action? OnShipperOrder => ref Heard.OnShipperOrder;
    public static ref Action? OnShipperLeave => ref Heard.OnShipperLeave;
    public static ref Action? OnShipperComplete => ref Heard.OnShipperComplete;
    public static ref Action? OnShipperFailed => ref Heard.OnShipperFailed;
    public static ref Action? OnCustomerArrived => ref Heard.OnCustomerArrived;
    public static ref Action? OnCustomerOrder => ref Heard.OnCustomerOrder;
    public static ref Action? OnCustomerLeave => ref Heard.OnCustomerLeave;
    public static ref Action? OnCustomerComplete => ref Heard.OnCustomerComplete;
    public static ref Action? OnCustomerFailed => ref Heard.OnCustomerFailed;

    /// <summary>A guest has got something that was asked for.</summary>
    public static ref Action? OnGuestServed => ref Heard.OnGuestServed;
    /// <summary>A guest has waited almost too long.</summary>
    public static ref Action? OnGuestImpatient => ref Heard.OnGuestImpatient;
    public static ref Action? OnServingBell => ref Heard.OnServingBell;
    public static ref Action<Grill>? OnGrillUnlock => ref Heard.OnGrillUnlock;
    /// <summary>A lid that comes and goes by itself opens, or closes.</summary>
    public static ref Action<bool>? OnLidSwitch => ref Heard.OnLidSwitch;

    public static ref Action? OnCheckResetTutorial => ref Heard.OnCheckResetTutorial;
    public static ref Action? OnSkipShipperComplete => ref Heard.OnSkipShipperComplete;

    // Each running world has handlers of its own, so that none is left over from the one before.
    sealed class Handlers
    {
        public Action? OnCheckRefill, OnCheckDelivery, ForceDeselectSkewer, ReOpenGrill, OnShipperArrived, OnShipperOrder,
            OnShipperLeave, OnShipperComplete, OnShipperFailed, OnCustomerArrived, OnCustomerOrder, OnCustomerLeave,
            OnCustomerComplete, OnCustomerFailed, OnGuestServed, OnGuestImpatient, OnServingBell, OnCheckResetTutorial, OnSkipShipperComplete;
        public Action<bool>? OnLidSwitch;
        public Action<Grill>? OnSpawnSmoke, OnGrillUnlock;
        public Action<DeliveryInfo>? OnDelivery;
        public Action<GrillSlot>? TryUnlockGrillByKey;
        public Action<Skewer>? OnRefillComplete, ForceToDelivery, ForceDropSkewer, OnSelectSkewer, OnDeselectSkewer;
        public Action<SkewerFrozenStack>? OnFrozenBreak;
        public Action<Vector3>? OnBrickBreak;
        public BlockUserFunction? StackBlockUserAction, PopBlockUserAction;
        public Action<float>? OnInGameTimeChangeCallback;
    }

    static readonly PerWorld<Handlers> handlers = new(() => new());
    static Handlers Heard => handlers.Value;
}
