using System.Numerics;

namespace Tavolix.Board;

/// <summary>Blocks the player's actions or releases them, and keeps the caller's own count of blocks up to date.</summary>
public delegate void BlockUserFunction(ref int value);

/// <summary>
/// How the pieces of the board hear of each other inside a level. Whoever listens adds its handler and takes exactly that
/// one away again; a handler added or taken during a call counts from the next call on.
/// </summary>
public static class GamePlayEvent
{
    public static ref Action? OnCheckRefill => ref Subscribed.OnCheckRefill;
    public static ref Action? OnCheckDelivery => ref Subscribed.OnCheckDelivery;
    public static ref Action<Grill>? OnSpawnSmoke => ref Subscribed.OnSpawnSmoke;
    public static ref Action<DeliveryInfo>? OnDelivery => ref Subscribed.OnDelivery;
    public static ref Action<GrillSlot>? TryUnlockGrillByKey => ref Subscribed.TryUnlockGrillByKey;
    public static ref Action<Skewer>? OnRefillComplete => ref Subscribed.OnRefillComplete;
    public static ref Action<SkewerFrozenStack>? OnFrozenBreak => ref Subscribed.OnFrozenBreak;
    /// <summary>A stone was broken; says where it stood.</summary>
    public static ref Action<Vector3>? OnBrickBreak => ref Subscribed.OnBrickBreak;
    public static ref Action<Skewer>? ForceToDelivery => ref Subscribed.ForceToDelivery;
    public static ref Action<Skewer>? ForceDropSkewer => ref Subscribed.ForceDropSkewer;
    public static ref Action? ForceDeselectSkewer => ref Subscribed.ForceDeselectSkewer;
    public static ref Action? ReOpenGrill => ref Subscribed.ReOpenGrill;
    public static ref Action<Skewer>? OnSelectSkewer => ref Subscribed.OnSelectSkewer;
    public static ref Action<Skewer>? OnDeselectSkewer => ref Subscribed.OnDeselectSkewer;
    public static ref BlockUserFunction? StackBlockUserAction => ref Subscribed.StackBlockUserAction;
    public static ref BlockUserFunction? PopBlockUserAction => ref Subscribed.PopBlockUserAction;
    /// <summary>The seconds by which the level's clock has moved on.</summary>
    public static ref Action<float>? OnInGameTimeChangeCallback => ref Subscribed.OnInGameTimeChangeCallback;

    public static ref Action? OnShipperArrived => ref Subscribed.OnShipperArrived;
    public static ref Action? OnShipperOrder => ref Subscribed.OnShipperOrder;
    public static ref Action? OnShipperLeave => ref Subscribed.OnShipperLeave;
    public static ref Action? OnShipperComplete => ref Subscribed.OnShipperComplete;
    public static ref Action? OnShipperFailed => ref Subscribed.OnShipperFailed;
    public static ref Action? OnCustomerArrived => ref Subscribed.OnCustomerArrived;
    public static ref Action? OnCustomerOrder => ref Subscribed.OnCustomerOrder;
    public static ref Action? OnCustomerLeave => ref Subscribed.OnCustomerLeave;
    public static ref Action? OnCustomerComplete => ref Subscribed.OnCustomerComplete;
    public static ref Action? OnCustomerFailed => ref Subscribed.OnCustomerFailed;

    /// <summary>A guest has got something that was asked for.</summary>
    public static ref Action? OnGuestServed => ref Subscribed.OnGuestServed;
    /// <summary>A guest has waited almost too long.</summary>
    public static ref Action? OnGuestImpatient => ref Subscribed.OnGuestImpatient;
    public static ref Action? OnServingBell => ref Subscribed.OnServingBell;
    public static ref Action<Grill>? OnGrillUnlock => ref Subscribed.OnGrillUnlock;
    /// <summary>A lid that follows the clock opens (true) or closes (false).</summary>
    public static ref Action<bool>? OnLidSwitch => ref Subscribed.OnLidSwitch;

    public static ref Action? OnCheckResetTutorial => ref Subscribed.OnCheckResetTutorial;
    public static ref Action? OnSkipShipperComplete => ref Subscribed.OnSkipShipperComplete;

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
    static Handlers Subscribed => handlers.Value;
}
