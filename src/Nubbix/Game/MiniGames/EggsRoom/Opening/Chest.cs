using System.Numerics;
using Nubbix.Game.Vivarok.Home;

namespace Nubbix.Game.MiniGames.EggsRoom.Opening;

/// <summary>The chest inside the chocolate egg.</summary>
public sealed class Chest(Content content) : Component
{
    private const float ShakeTime = 2.5f;

    /// <summary>Resting position on the cushion, relative to the egg's centre.</summary>
    private static readonly Vector3 Lowest = new(0, -1.35f, 0);

    private readonly Puppet<Joint> _puppet = new Puppet<Joint>(content.Load<Model>("models/eggs/chest"),
        new AnimationClip<Joint>("OPEN_CHEST", 0.35f, (pose, t) => pose[Joint.Lid] = Math.Min(1, t / 0.35f)) { Stays = true, FadeIn = 0.05f })
        .Link(Joint.Lid, "Lid", rotation: new Vector3(-105, 0, 0));

    [Inject] private readonly Tweens _tweens = null!;

    private enum Joint { Lid }

    /// <summary>Drops the chest onto the cushion once the chocolate is gone.</summary>
    public void Land() => _tweens.MoveTo(Node, Lowest, 0.6f).Ease(Ease.OutBounce);

    /// <summary>Shakes the chest and opens its lid. The task ends once the open chest has been seen for two seconds.</summary>
    public async Task Open()
    {
        _tweens.Kill(Node);
        var sparkles = Node.Add(PetEffects.Sparkles(content, radius: 1.8f)).Get<ParticleSystem>()!;
        // in front of the chest, which would hide them
        sparkles.Node.Position = new Vector3(0, 0, 2.8f);
        await Waits.Await(_tweens.ShakeScale(Node, 0.2f, ShakeTime).Ease(part => 1 - part * part).Ended);
        sparkles.Stop();
        Node.Scale = Vector3.One;
        _puppet.Animator.SetTrigger("OPEN_CHEST");
        Node.Add(PetEffects.Stars(content));
        await Waits.Delay(0.2f);
        Node.Add(PetEffects.Sparkles(content, radius: 0.7f));
        await Waits.Delay(2);
    }

    protected override void OnWake() => Node.Add(_puppet);
}
