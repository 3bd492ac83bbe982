namespace Nubbix.UI.Saving;

/// <summary>Warns the player that the game can't be saved.</summary>
public sealed class UnsavedModal : DefaultModal
{
    public static RectNode Template() => new UnsavedModal().BuildMessage("unsaved/title", "unsaved/story", "unsaved/play");
}
