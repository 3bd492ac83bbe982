using System.Numerics;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.Vivarok.Home;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>The soap that the player holds. It tilts with its movement and emits bubbles.</summary>
public sealed class SoapView(ParticleSystem lather) : Component
{
    /// <summary>Seconds in which a used-up soap shrinks away.</summary>
    public const float ShrinkTime = 0.5f;

    private const float Depth = 5, Size = 0.72f, LeanPerSpeed = 3.2f, MaxLeanDegrees = 28;

    [Inject] private readonly Content _content = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private Node? _soap;
    private Vector3 _place;
    private float _lean;

    /// <summary>Shows the soap at the pointer with a scale-up animation.</summary>
    public void Take(SoapConfig config, Vector3 place)
    {
        Remove();
        _soap = Node.Add(_content.Load<Model>(config.SoapModel).Build(config.Type.ToString(), castsShadow: false));
        _soap.Position = new Vector3(0, -1.25f, 0);
        _soap.Layer = HomeStage.PetLayer;
        _lean = 0;
        MoveTo(place);
        Node.WorldPosition = _place;
        _tweens.Kill(Node);
        Node.Scale = new Vector3(0.3f);
        _tweens.ScaleTo(Node, Size, 0.25f).Ease(Ease.OutBack);
        lather.Play();
    }

    public void MoveTo(Vector3 place) => _place = place with { Z = Depth };

    /// <summary>Lets go of the soap. A used-up one shrinks away; for any other, the bar on the shelf takes over here and flies back.</summary>
    public void Release(bool isUsedUp)
    {
        lather.Stop();
        _tweens.Kill(Node);
        if (isUsedUp)
            _tweens.ScaleTo(Node, 0, ShrinkTime).Ease(Ease.InBack).OnDone(Remove);
        else
            Remove();
    }

    protected override void OnUpdate()
    {
        if (_soap is null || Clock.Delta <= 0)
            return;
        var speed = (_place.X - Node.WorldPosition.X) / Clock.Delta;
        _lean = float.Lerp(_lean, Math.Clamp(-speed * LeanPerSpeed, -MaxLeanDegrees, MaxLeanDegrees), 1 - MathF.Exp(-12 * Clock.Delta));
        Node.WorldPosition = _place;
        Node.Angles = new Vector3(0, 0, _lean);
    }

    private void Remove()
    {
        _soap?.Destroy();
        _soap = null;
    }
}
