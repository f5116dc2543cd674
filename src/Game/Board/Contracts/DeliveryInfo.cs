using System.Numerics;

namespace Tavolix.Board;

/// <summary>A set that has left the board.</summary>
public struct DeliveryInfo
{
    public int SkewerID;
    public Skewer[] Skewers;
    public bool IsSpicy;
    public bool IsUsingBox;
    public bool IsUsingPack;
    public bool IsUsingSpecialBox;
    public Vector3 StartPosition;
}
