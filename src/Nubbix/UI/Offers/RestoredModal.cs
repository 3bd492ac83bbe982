namespace Nubbix.UI.Offers;

/// <summary>Answers whoever has asked for what he bought before.</summary>
public sealed class RestoredModal : DefaultModal
{
    public static RectNode Template() => new RestoredModal().BuildNews("settings/restored", "settings/restored-story", "store/play");
}
