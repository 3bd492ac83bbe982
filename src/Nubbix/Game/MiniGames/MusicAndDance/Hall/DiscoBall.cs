using System.Numerics;

namespace Nubbix.Game.MiniGames.MusicAndDance.Hall;

/// <summary>The disco ball. It drops from the ceiling at the start and then spins, except while the round is paused or lost.</summary>
public sealed class DiscoBall : Component
{
    private const float Height = 5, ComeTime = 1, TurnsPerSecond = 10 / 360f;

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly IMiniGameManager _game = null!;

    private Node _ball = null!;

    protected override void OnStart()
    {
        _ball = Node.Find("Ball")!;
        var place = Node.Position;
        Node.Position += Height * Vector3.UnitY;
        _tweens.MoveTo(Node, place, ComeTime).Ease(Ease.OutBack);
    }

    protected override void OnUpdate()
    {
        if (!_game.IsPaused)
            _ball.Rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Tau * TurnsPerSecond * Clock.Delta);
    }
}
