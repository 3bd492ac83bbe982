using System.Globalization;
using Nubbix.Services.Analytics;

namespace Nubbix.Game.MiniGames.Snake.Rules;

/// <summary>Handles a step onto the gift box: a new friend joins the snake as its head.</summary>
public sealed class GrowUpdateHandler(
    SnakeSegmentsManager segments, Field field, BoxSpawner boxes, SnakeAudioManager audio, Onlooker pet, IMiniGameProgressManager progress,
    IAnalyticsService analytics, Waits waits, TimeScale pace) : IUpdateHandler
{
    private const double MeetingTime = 1;

    private readonly InvokableEvent _onBoxCollected = new();

    public Event OnBoxCollected => _onBoxCollected;

    public async Task<bool> Update(Direction direction)
    {
        var next = field.GetNeighbourCell(segments.Head.Cell, direction);
        if (next.Content is not Box box)
            return false;
        segments.Grow(next, direction);
        box.Open();
        audio.Play(SnakeAudio.Hello);
        pet.Cheer();
        analytics.TrackEvent("snake", "grow", new Dictionary<string, object> { ["length"] = segments.Segments.Count.ToString(CultureInfo.InvariantCulture) });
        _onBoxCollected.Invoke();
        await waits.Delay(MeetingTime, pace);
        progress.AddScore(1);
        boxes.Spawn();
        return true;
    }
}
