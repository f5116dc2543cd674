/*
 * Holds one order as a value type: changing a copy leaves the array's entry as it was.
 */
namespace Tavolix.Board;

public struct OrderData
{
    public bool IsSpicy;
    public int SkewerID;
    public bool IsCompleted;
}
