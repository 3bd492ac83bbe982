using System.Numerics;
using Nubbix.Game.Vivarok.Home;

namespace Nubbix.Game.Friends;

/// <summary>Spawns particles for a character's animation events, at the given height: hearts for "Cheer", letters for "Snore".</summary>
public sealed class MomentEffects<T>(Puppet<T> character, float height) : Component where T : struct, Enum
{
    private const float Life = 5;

    [Inject] private readonly Content _content = null!;

    private ParticleSystem? _last;

    protected override void OnWake() => character.Animator.Reached += OnReached;

    private void OnReached(string moment)
    {
        if (moment is "Cheer")
            Show(PetEffects.Hearts(_content), 0.45f);
        else if (moment is "Snore")
            Show(PetEffects.SleepLetters(_content), 0.6f);
    }

    private void Show(Node effect, float size)
    {
        (effect.Position, effect.Scale) = (new Vector3(0, height, 0.3f), new Vector3(size));
        // a character that wakes up and cheers no longer snores
        _last?.Stop();
        _last = effect.Get<ParticleSystem>()!;
        // face the same way as the character, so that the letters are readable from the front
        _last.Facing = float.RadiansToDegrees(MathF.Atan2(Node.Forward.X, Node.Forward.Z));
        Node.Add(effect);
        Waits.Forget(End(effect));
    }

    private async Task End(Node effect)
    {
        await Waits.Delay(Life);
        effect.Destroy();
    }
}
