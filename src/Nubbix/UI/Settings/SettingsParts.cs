namespace Nubbix.UI;

/// <summary>
/// A switch that a feature's installer adds to the settings with container.Value(new SettingsSwitch(…)). Icon is a picture prefix: "music" needs "music-on" and
/// "music-off". The Switch callback may be asynchronous, as for a permission request; when it completes, the toggle shows the value of IsOn.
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

/// <summary>A button row below the settings' switches, which an installer adds with container.Value(new SettingsRow(…)). Hidden if IsWanted returns false.</summary>
public sealed record SettingsRow(string Name, string TitleKey, string StoryKey, Func<RectNode> Picture, Func<bool> IsWanted, Func<Task> Press);
