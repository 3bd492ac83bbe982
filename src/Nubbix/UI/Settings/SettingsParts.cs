namespace Nubbix.UI;

/// <summary>
/// A switch that a feature brings into the settings: its installer says container.Value(new SettingsSwitch(…)). The icon has two
/// pictures, "music-on" and "music-off". What needs the player's answer first, such as a permission, may take its time, and then shows what came of it.
/// </summary>
public sealed record SettingsSwitch(string Name, string TextKey, string Icon, Color Color, Func<bool> IsOn, Func<bool, Task> Switch)
{
    public SettingsSwitch(string name, string textKey, string icon, Color color, Func<bool> isOn, Action<bool> change) : this(name, textKey, icon, color, isOn, isWanted =>
    {
        change(isWanted);
        return Task.CompletedTask;
    })
    {
    }
}

/// <summary>A way that leads on from the settings, below the switches, and is brought there like them. It stays away while it makes no sense.</summary>
public sealed record SettingsRow(string Name, string TitleKey, string StoryKey, Func<RectNode> Picture, Func<bool> IsWanted, Func<Task> Press);
