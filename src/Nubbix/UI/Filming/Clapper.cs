using System.Numerics;

namespace Nubbix.UI.Filming;

/// <summary>A clapperboard model that rests open and snaps shut on request.</summary>
internal sealed class Clapper : Component
{
    private const float Opening = 20, ClosingTime = 0.1f, Rest = 0.15f, OpeningTime = 0.4f;

    private readonly Node _hinge = new("Hinge") { Position = new Vector3(1.3f, 2, 0) };

    [Inject] private readonly Content _content = null!;
    [Inject] private readonly Tweens _tweens = null!;

    public void Snap()
    {
        _tweens.Kill(this);
        _tweens.Sequence(this).Append(Turn(0, Opening, ClosingTime).Ease(Ease.InQuad)).Wait(Rest).Append(Turn(Opening, 0, OpeningTime).Ease(Ease.OutBack));
    }

    protected override void OnWake()
    {
        var model = _content.Load<Model>("models/props/clapper").Build("Model");
        var bar = model.Find("Bar")!;
        bar.Position = -_hinge.Position;
        _hinge.Add(bar);
        Node.Add(model);
        Node.Add(_hinge);
    }

    private Tween Turn(float from, float to, float seconds) => _tweens.To(this, from, to, seconds, angle => _hinge.Angles = new Vector3(0, 0, angle));
}
