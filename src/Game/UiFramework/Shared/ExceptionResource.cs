/*
 * Names the parts of an error for ThrowHelper, so that a collection passes enum values rather than
 * texts. ExceptionArgument tells which argument was wrong, and ExceptionResource which message
 * applies. PooledList, for instance, answers a negative capacity with capacity and
 * ArgumentOutOfRange_NeedNonNegNum.
 */
namespace Tavolix.UiFramework;

/// <summary>The arguments that the errors of the collections can name.</summary>
public enum ExceptionArgument
{
    /// <summary>
    /// The members are spelled like parameters, hence the lower case: index, count and capacity
    /// occur in the methods of PooledList, and value is the implicit parameter of its Capacity
    /// setter.
    /// </summary>
    obj, dictionary, stack, queue, array, dest, info, key, text, values, value, startIndex, task, ch, s, input, list, index, capacity,
    collection, item, converter, match, count, action, comparison, exceptions, exception, enumerable, start, format, culture, comparer,
    comparable, source, state, length, output, comparisonType, manager, sourceBytesToCopy, callBack, creationOptions, function, delay,
    millisecondsDelay, millisecondsTimeout, timeout, type, sourceIndex, sourceArray, destinationIndex, destinationArray, other, newSize,
    lowerBounds, lengths, len, keys, indices, endIndex, elementType, arrayIndex, destIndex, codePoint,
}

/// <summary>The keys of the messages of <see cref="ThrowHelper"/>.</summary>
public enum ExceptionResource
{
    /// <summary>
    /// No member states a number, so each gets its value from its place, and one inserted in the
    /// middle shifts those after it. PooledList uses ArgumentOutOfRange_IndexMustBeLess where an
    /// item must exist, and ArgumentOutOfRange_ListInsert where the index may also equal Count.
    /// </summary>
    ArgumentOutOfRange_Index, ArgumentOutOfRange_IndexMustBeLess, ArgumentOutOfRange_IndexMustBeLessOrEqual, ArgumentOutOfRange_Count,
    ArgumentOutOfRange_Output_SmallerThanCollection, Arg_ArrayPlusOffTooSmall, NotSupported_ReadOnlyCollection,
    Arg_RankMultiDimNotSupported, Arg_NonZeroLowerBound, ArgumentOutOfRange_ListInsert, ArgumentOutOfRange_NeedNonNegNum,
    ArgumentOutOfRange_SmallCapacity, Argument_InvalidOffLen, ArgumentOutOfRange_BiggerThanCollection, Serialization_MissingKeys,
    Serialization_NullKey, NotSupported_KeyCollectionSet, NotSupported_ValueCollectionSet, InvalidOperation_NullArray,
    InvalidOperation_HSCapacityOverflow, NotSupported_StringComparison, ConcurrentCollection_SyncRoot_NotSupported,
    ArgumentException_OtherNotArrayOfCorrectLength, ArgumentOutOfRange_EndIndexStartIndex, ArgumentOutOfRange_HugeArrayNotSupported,
    Argument_AddingDuplicate, Argument_InvalidArgumentForComparison, Arg_LowerBoundsMustMatch, Arg_MustBeType,
    InvalidOperation_IComparerFailed, NotSupported_FixedSizeCollection, Rank_MultiDimNotSupported, Arg_TypeNotSupported,
    Serialization_Pooled_NullKey, Serialization_Pooled_MissingData, Destination_Span_Shorter_Than_List_To_Copy,
    Destination_Span_Shorter_Than_Count, Queue_Empty, Collection_Modified, Enumeration_NotStarted, Enumeration_Ended,
}
