using System.Numerics;
using Nubbix.Game.MiniGames.StuffNinja;
using Nubbix.Game.MiniGames.StuffNinja.Slicing;

namespace Nubbix.UI.MiniGames.StuffNinja;

/// <summary>Pops up a text in the slicing game: the size of a combo, or the number of hits on the special item, a ringing clock.</summary>
public sealed class ComboText : Component
{
    private const float AppearTime = 0.1f, GrowTime = 0.4f, FadeTime = 0.5f, Margin = 250;

    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly Localization _texts = null!;
    [Inject] private readonly Camera _camera = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private readonly ParticleSystem _stars = new()
    {
        PlaysOnStart = false, Burst = 20, Life = (0.5f, 0.8f), Size = (30, 56), Speed = (600, 1000), Cone = 180, Radius = 90, Angle = (-30, 30), Spin = (-200, 200), Drag = 2.5f,
        Gravity = new Vector3(0, -700, 0), SizeOverLife = life => Math.Min(1, 3 * (1 - life)),
    };

    private Label Label => Node.Get<Label>()!;

    public static RectNode Template()
    {
        var text = new ComboText();
        return new RectNode("Combo", text, text._stars, new ParticleImage { Picture = "pictures/bubbles/star" }, new Label { Size = 78, Color = Look.Mood.WithAlpha(0), Outline = Color.Hex("A3480F") })
            { SizeDelta = new Vector2(600, 110), Angles = new Vector3(0, 0, 6) };
    }

    protected override void OnWake()
    {
        _signals.Subscribe<ComboSignal>(combo =>
        {
            var middle = _camera.ToScreen(combo.WorldPos);
            if (Vector2.Clamp(middle, Vector2.Zero, Camera.Screen) != middle)
                return;
            Show("ninja/combo", combo.Count, combo.WorldPos);
            _stars.Play();
        });
        _signals.Subscribe<SpecialItemStartSignal>(ring => Show("ninja/ring", 0, ring.Item.WholeView.Node.WorldPosition));
        _signals.Subscribe<SpecialItemHitSignal>(hit => Show("ninja/hits", hit.HitsCount, hit.Item.WholeView.Node.WorldPosition));
    }

    private void Show(string key, int count, Vector3 place)
    {
        _tweens.Kill(Label);
        _tweens.Kill(Node);
        var middle = _camera.ToScreen(place) - new Vector2(0, Rect.SizeDelta.Y);
        Rect.AnchoredPosition = Vector2.Clamp(middle, new Vector2(Margin), Camera.Screen - new Vector2(Margin)) - Camera.Screen / 2;
        (Label.Text, Label.Color, Node.Scale) = (_texts.Format(_texts.Find(key) ?? "", new { count }), Look.Mood.WithAlpha(0), default);
        _tweens.ScaleTo(Node, 1, GrowTime).Ease(Ease.OutBack);
        _tweens.Sequence(Label).Append(_tweens.Fade(Label, 1, AppearTime)).Wait(GrowTime - AppearTime).Append(_tweens.Fade(Label, 0, FadeTime));
    }
}
