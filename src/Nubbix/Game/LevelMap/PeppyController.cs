using System.Numerics;
using Nubbix.Game.MiniGames;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Vivarok.Home;

namespace Nubbix.Game.LevelMap;

/// <summary>Moves the pet on the level map.</summary>
public interface IPeppyController
{
    /// <summary>Turns towards the target, jumps there and turns back to the camera.</summary>
    Task JumpToLevel(Vector3 targetPosition, CancellationToken cancellationToken);

    /// <summary>Jumps to the target without turning; hops in place if already there.</summary>
    Task Jump(Vector3 targetPosition, CancellationToken cancellationToken);
}

public sealed class PeppyController : Component, IPeppyController
{
    private const float JumpDuration = 1, JumpPower = 1, RotationDuration = 0.6f;
    private const float Size = 0.235f;

    /// <summary>Euler angles in degrees at which the pet faces the camera above.</summary>
    private static readonly Vector3 Facing = new(-20, 180, 0);

    [Inject] private readonly Land _land = null!;
    [Inject] private readonly IExperienceService _experience = null!;
    [Inject] private readonly IMapState _mapState = null!;
    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly Content _content = null!;

    public static Node Template(Content content, Camera camera)
    {
        var pet = Onlooker.Template(content, camera, gazeDistance: 7);
        pet.Add(new PeppyController());
        (pet.Scale, pet.Angles) = (new Vector3(Size), Facing);
        return pet;
    }

    public async Task JumpToLevel(Vector3 targetPosition, CancellationToken cancellationToken)
    {
        await Move(_tweens.TurnTo(Node, Towards(targetPosition - Node.Position), RotationDuration), cancellationToken);
        await Jump(targetPosition, cancellationToken);
        await Move(_tweens.TurnTo(Node, Facing, RotationDuration), cancellationToken);
    }

    public async Task Jump(Vector3 targetPosition, CancellationToken cancellationToken)
    {
        await Move(_tweens.Jump(Node, targetPosition, JumpPower, JumpDuration), cancellationToken);
        var stars = PetEffects.Stars(_content);
        // in front of the pet, towards the camera, which looks down at 45 degrees
        (stars.Position, stars.Scale) = (Node.Position + new Vector3(0, 1.1f, -0.9f), new Vector3(0.4f));
        Scene.Root.Add(stars);
    }

    protected override void OnStart()
    {
        var level = _mapState.MapState switch
        {
            LevelMapState.FirstEntry => _experience.Level,
            LevelMapState.MaxLevelUp => _experience.Level - 1,
            _ => _mapState.CurrentSavedLevel,
        };
        Node.Position = _land.PlaceOf(level);
        _land.Show(level);
    }

    /// <summary>The Euler angles at which the pet looks along the way. It keeps leaning back from the camera above, so that its head doesn't hide its body.</summary>
    private static Vector3 Towards(Vector3 way)
    {
        var yaw = MathF.Atan2(way.X, way.Z);
        return new Vector3(-Facing.X * MathF.Cos(yaw), float.RadiansToDegrees(yaw), -Facing.X * MathF.Sin(yaw));
    }

    private static async Task Move(Tween tween, CancellationToken cancellationToken)
    {
        using var stop = cancellationToken.Register(tween.Kill);
        await tween;
        cancellationToken.ThrowIfCancellationRequested();
    }
}
