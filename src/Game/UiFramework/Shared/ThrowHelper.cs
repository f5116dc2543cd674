/*
 * Turns error codes into exception objects with fixed texts, so that callers share one wording.
 * The factory methods only build and return the exception; the caller writes the throw itself,
 * which lets the compiler see that the path ends there. Parameter names come from GetArgumentName
 * and messages from GetResourceString. No state is kept, so the calls need no order.
 */
using static Tavolix.UiFramework.ExceptionResource;

namespace Tavolix.UiFramework;

/// <summary>Builds the errors of the collections, for their callers to throw.</summary>
public static class ThrowHelper
{
    /// <summary>
    /// The single string is the message here, so the exception carries no parameter name. For
    /// Queue_Empty it reads "Queue is empty."
    /// </summary>
    public static ArgumentException Argument(ExceptionResource resource) => new(GetResourceString(resource));
    /// <summary>
    /// The single string of ArgumentNullException is the parameter name, not the message, so the
    /// runtime supplies the text.
    /// </summary>
    public static ArgumentNullException ArgumentNull(ExceptionArgument argument) => new(GetArgumentName(argument));
    /// <summary>
    /// Takes the name first and the message second, the reverse of ArgumentException. The runtime
    /// appends the parameter name to the message it shows.
    /// </summary>
    public static ArgumentOutOfRangeException OutOfRange(ExceptionArgument argument, ExceptionResource resource) =>
        new(GetArgumentName(argument), GetResourceString(resource));
    /// <summary>
    /// The bare name Collection_Modified resolves through the using static directive, as do the
    /// names in the switch below.
    /// </summary>
    public static InvalidOperationException EnumerationFailed() => new(GetResourceString(Collection_Modified));
    /// <summary>
    /// Its text is a literal outside the table, so edits to GetResourceString do not reach it.
    /// </summary>
    public static InvalidOperationException EnumerationCannotProceed() => new("Invalid enumerator state: enumeration cannot proceed.");

    /// <summary>
    /// The member's own spelling is the result, so it has to match the parameter of the throwing
    /// method, case included. ExceptionArgument.array gives "array"; renaming the member would
    /// change the reported ParamName.
    /// </summary>
    public static string GetArgumentName(ExceptionArgument argument) => argument.ToString();

    /// <summary>
    /// A code without an arm reaches the last one and yields its own member name, so a new member
    /// still gives a message before a text is written for it. The texts are constants into which no
    /// value is filled.
    /// </summary>
    public static string GetResourceString(ExceptionResource resource) => resource switch
    {
        ArgumentOutOfRange_Index => "Argument 'index' was out of the range of valid values.",
        ArgumentOutOfRange_IndexMustBeLess => "Index was out of range. Must be non-negative and less than the size of the collection.",
        ArgumentOutOfRange_IndexMustBeLessOrEqual =>
            "Index was out of range. Must be non-negative and less than or equal to the size of the collection.",
        ArgumentOutOfRange_Count => "Argument 'count' was out of the range of valid values.",
        ArgumentOutOfRange_Output_SmallerThanCollection => "Argument 'output' was smaller than the size of the collection.",
        Arg_ArrayPlusOffTooSmall => "Array plus offset too small.",
        NotSupported_ReadOnlyCollection => "This operation is not supported on a read-only collection.",
        Arg_RankMultiDimNotSupported => "Multi-dimensional arrays are not supported.",
        Arg_NonZeroLowerBound => "Arrays with a non-zero lower bound are not supported.",
        ArgumentOutOfRange_ListInsert => "Insertion index was out of the range of valid values.",
        ArgumentOutOfRange_NeedNonNegNum => "The number must be non-negative.",
        ArgumentOutOfRange_SmallCapacity => "The capacity cannot be set below the current Count.",
        Argument_InvalidOffLen => "Invalid offset length.",
        ArgumentOutOfRange_BiggerThanCollection => "The given value was larger than the size of the collection.",
        Serialization_MissingKeys => "Serialization error: missing keys.",
        Serialization_NullKey => "Serialization error: null key.",
        NotSupported_KeyCollectionSet => "The KeyCollection does not support modification.",
        NotSupported_ValueCollectionSet => "The ValueCollection does not support modification.",
        InvalidOperation_NullArray => "Null arrays are not supported.",
        InvalidOperation_HSCapacityOverflow => "Set hash capacity overflow. Cannot increase size.",
        NotSupported_StringComparison => "String comparison not supported.",
        ConcurrentCollection_SyncRoot_NotSupported => "SyncRoot not supported.",
        ArgumentException_OtherNotArrayOfCorrectLength => "The other array is not of the correct length.",
        ArgumentOutOfRange_EndIndexStartIndex => "The end index does not come after the start index.",
        ArgumentOutOfRange_HugeArrayNotSupported => "Huge arrays are not supported.",
        Argument_AddingDuplicate => "Duplicate item added.",
        Argument_InvalidArgumentForComparison => "Invalid argument for comparison.",
        Arg_LowerBoundsMustMatch => "Array lower bounds must match.",
        Arg_MustBeType => "Argument must be of type: ",
        InvalidOperation_IComparerFailed => "IComparer failed.",
        NotSupported_FixedSizeCollection => "This operation is not suppored on a fixed-size collection.",
        Rank_MultiDimNotSupported => "Multi-dimensional arrays are not supported.",
        Arg_TypeNotSupported => "Type not supported.",
        Serialization_Pooled_NullKey => "Serialized PooledDictionary had null key.",
        Serialization_Pooled_MissingData => "Serialized PooledDictionary missing data.",
        Destination_Span_Shorter_Than_List_To_Copy => "Destination span is shorter than the list to be copied.",
        Destination_Span_Shorter_Than_Count => "Destination span is shorter than the number of items to be copied.",
        Queue_Empty => "Queue is empty.",
        Collection_Modified => "Collection was modified during enumeration.",
        Enumeration_NotStarted => "Enumeration was not started.",
        Enumeration_Ended => "Enumeration has ended.",
        _ => resource.ToString(),
    };
}
