namespace Nubbix.Services.Audio;

/// <summary>A sound that anybody may ask for by its id.</summary>
public sealed record AudioSourceItem(string SourceId, string Clip)
{
    public float Volume { get; init; } = 1;

    /// <summary>How far the pitch strays from one playing to the next.</summary>
    public float PitchSpread { get; init; } = 0.03f;
}

public sealed record AudioConfig(IReadOnlyList<AudioSourceItem> AudioSources)
{
    public static readonly AudioConfig Default = new(
    [
        new("tap", "sounds/ui/tap"),
        new("toggleOn", "sounds/ui/toggle-on"),
        new("toggleOff", "sounds/ui/toggle-off"),
        new("open", "sounds/ui/open"),
        new("close", "sounds/ui/close"),
        new("popUp", "sounds/ui/pop-up"),
        new("denied", "sounds/ui/denied"),
        new("count", "sounds/ui/count"),
        new("levelUp", "sounds/reward/level-up") { PitchSpread = 0 },
        new("gift", "sounds/reward/gift") { PitchSpread = 0 },
        new("lightOn", "sounds/room/light-on"),
        new("lightOff", "sounds/room/light-off"),
        new("rewind", "sounds/room/rewind") { PitchSpread = 0 },
        new("foodPick", "sounds/food/pick"),
        new("foodDrop", "sounds/food/drop"),
        new("sparkle", "sounds/reward/sparkle"),
    ]);
}
