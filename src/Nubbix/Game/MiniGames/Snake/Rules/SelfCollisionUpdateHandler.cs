namespace Nubbix.Game.MiniGames.Snake.Rules;

/// <summary>Ends the round when the head runs into any segment, including the tail. The friends then fall one after another.</summary>
public sealed class SelfCollisionUpdateHandler(
    SnakeSegmentsManager segments, Field field, SnakeAudioManager audio, IMiniGameManager game, IMiniGamesEventsProvider phases, Waits waits)
    : IUpdateHandler, IInitializable, IGameOverHandler
{
    private const double FallTime = 0.05, ShockTime = 1;

    public void Initialize() => phases.AddHandler(this);

    public Task<bool> Update(Direction direction)
    {
        var collides = field.GetNeighbourCell(segments.Head.Cell, direction).Content is SnakeSegment;
        if (collides)
        {
            audio.Play(SnakeAudio.Collision);
            game.GameOver();
        }
        return Task.FromResult(collides);
    }

    public async Task GameOver()
    {
        foreach (var segment in segments.Segments.Reverse())
        {
            segment.Death();
            await waits.Delay(FallTime);
        }
        await waits.Delay(ShockTime);
    }
}
