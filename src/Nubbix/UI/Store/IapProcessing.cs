namespace Nubbix.UI.Store;

/// <summary>Tells that something is paid later, and comes then.</summary>
public sealed class IapProcessing : DefaultModal
{
    public static RectNode Template() => new IapProcessing().BuildNews("store/later", "store/pending", "store/play");
}
