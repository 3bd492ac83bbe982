namespace Nubbix.UI.Saving;

/// <summary>Warns the player that the game can't be saved.</summary>
public sealed class UnsavedModal : DefaultModal
{
    public static RectNode Template(Container scope) => scope.Resolve<Preferences>().Source == FileSource.Unopened
        ? new UnsavedModal().BuildMessage("unopened/title", "unopened/story", "unsaved/play")
        : new UnsavedModal().BuildMessage("unsaved/title", "unsaved/story", "unsaved/play");
}
