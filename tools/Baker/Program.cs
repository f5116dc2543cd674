using Tavolix.Baker;

if (args is not [var content, var output])
{
    Console.Error.WriteLine("usage: Baker CONTENT OUTPUT");
    return 2;
}

try
{
    var drawn = await ContentBaker.Bake(content, output);
    Console.WriteLine($"{drawn.Count} pictures drawn");
    return 0;
}
catch (Exception failure) when (ContentException.In(failure) is { Length: > 0 } faults)
{
    // in the form that build tools show as an error of that file
    foreach (var fault in faults)
        Console.Error.WriteLine($"{fault.File} : error CONTENT: {fault.Message}");
    return 1;
}
