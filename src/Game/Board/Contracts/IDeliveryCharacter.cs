namespace Tavolix.Board;

/// <summary>Someone who stands beside the board, orders sets and takes them.</summary>
public interface IDeliveryCharacter
{
    bool IsCompleteAllOrders { get; }
    /// <summary>Whether something that was asked for is not yet on its way.</summary>
    bool HasOpenOrder { get; }
    bool IsSkipOrder { get; }
    /// <summary>Where deliveries fly to.</summary>
    Node TakeDeliveryTransform { get; }
    void TryActiveDeliveryCharacter(RequestOrder requestOrder, RequestOrderFunction requestOrderFunction,
        CompleteOrderFunction completeOrderFunction);
    bool CanTakeDelivery(DeliveryInfo deliveryInfo);
    void OnTakeDeliveryBegin(DeliveryInfo deliveryInfo);
    void OnTakeDeliveryEnd(DeliveryInfo deliveryInfo);
    /// <summary>It leaves with its next step.</summary>
    void SkipDeliveryCharacter();
    void SkipDeliveryCharacterImmediately();
}

public readonly record struct RequestOrder(int MaxOrderCount);

/// <summary>Writes up to that many orders from index 0 on and returns how many there are.</summary>
public delegate int RequestOrderFunction(int maxOrder, OrderData[] orders);

public delegate void CompleteOrderFunction();

public interface IHandleDeliveryTime
{
    void SetMaxTime(float maxTime);
    void SetTime(float time);
}

public interface IHandleDeliveryStep
{
    void SetStep(int currentStep, int totalSteps);
}

public enum CharacterMood { Happy, Thinking, Angry }

/// <param name="TimeThreshold">The part of the whole waiting time that is left.</param>
public readonly record struct AnimationThreshold(CharacterMood Mood, float TimeThreshold, Action AnimationAction);
