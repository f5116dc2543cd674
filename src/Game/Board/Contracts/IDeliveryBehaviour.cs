using System.Numerics;

namespace Tavolix.Board;

/// <summary>Carries a delivered set to where it goes. Callbacks are forgotten after their call.</summary>
public interface IDeliveryBehaviour
{
    IDeliveryBehaviour WithDeliveryInfo(DeliveryInfo deliveryInfo);
    IDeliveryBehaviour WithEndPosition(Vector3 end);
    IDeliveryBehaviour WithOnComplete(Action<DeliveryInfo> onComplete);
    IDeliveryBehaviour WithOnStart(Action<DeliveryInfo> onStart);
    IDeliveryBehaviour Delivery();
}
