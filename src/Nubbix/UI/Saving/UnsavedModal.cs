namespace Nubbix.UI.Saving;

/// <summary>Tells the player that nothing can be written, before anything is missed.</summary>
public sealed class UnsavedModal : DefaultModal
{
    public static RectNode Template() => new UnsavedModal().BuildNews("unsaved/title", "unsaved/story", "unsaved/play");
}
