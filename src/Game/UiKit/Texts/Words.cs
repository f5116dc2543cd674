namespace Tavolix.UiKit;

/// <summary>The numbers of the texts that many windows show. A window names its own texts beside its layout.</summary>
public static class Words
{
    public const int Level = 13, Claim = 51, LetsGo = 290, Finished = 292, Free = 328, Continue = 1001, Ok = 1002, GotIt = 1024;
}
