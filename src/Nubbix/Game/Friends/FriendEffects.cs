using System.Numerics;
using Nubbix.Game.Vivarok.Home;

namespace Nubbix.Game.Friends;

/// <summary>Lets a friend's moments be seen: hearts when it cheers, letters while it sleeps.</summary>
public sealed class FriendEffects(Puppet<Joint> friend) : Component
{
    private const float Life = 5;

    [Inject] private readonly Content _content = null!;

    protected override void OnWake() => friend.Animator.Reached += OnReached;

    private void OnReached(string moment)
    {
        if (moment is "Cheer")
            Show(PetEffects.Hearts(_content), 0.45f);
        else if (moment is "Snore")
            Show(PetEffects.SleepLetters(_content), 0.6f);
    }

    /// <summary>Above the head, which is where the body ends.</summary>
    private void Show(Node effect, float size)
    {
        (effect.Position, effect.Scale) = (new Vector3(0, 2.4f, 0.3f), new Vector3(size));
        Node.Add(effect);
        Waits.Forget(End(effect));
    }

    private async Task End(Node effect)
    {
        await Waits.Delay(Life);
        effect.Destroy();
    }
}
