/*
 * Pops up a random cheer with a burst of stars. Template puts the emitter and the text component
 * of one ComboText into the node tree, and each ShowText restarts the text's animation and plays
 * that emitter.
 */
using System.Numerics;

namespace Nubbix.UI.MiniGames;

/// <summary>A random praise text that pops up in the middle of the screen.</summary>
public sealed class ComboText : Component
{
    private static readonly string[] Cheers = ["Groovy!", "Funky!", "Smooth!", "Wow!", "What a move!", "Encore!"];

    [Inject] private readonly Random _random = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private readonly FloatingUIText _text = new() { TimeDelay = 400 };
    private readonly ParticleSystem _stars = Sparkles.Emitter(Color.Hex("FFD53D"), duration: 0.4f, radius: 150);

    public static RectNode Template()
    {
        var combo = new ComboText();
        return new RectNode("Cheer", combo, Sparkles.Template(combo._stars),
            new RectNode("Text", new Label { Size = 100, Color = Color.Hex("FFD53D"), Outline = Color.Hex("B0308A") }, combo._text)
                { SizeDelta = new Vector2(720, 160), Angles = new Vector3(0, 0, -4) })
            { AnchoredPosition = new Vector2(0, 120) };
    }

    public void ShowText()
    {
        _text.Show(Cheers[_random.Next(Cheers.Length)]);
        var label = _text.Node.Get<Label>()!;
        label.Color = label.Color.WithAlpha(0);
        _tweens.Fade(label, 1, 0.1f);
        _stars.Play();
        // A scale tween left from an earlier call is stopped before the text shrinks to zero, or
        // both would set the scale; OutBack then grows it slightly past 1 and back.
        _tweens.Kill(_text.Node);
        _text.Node.Scale = default;
        _tweens.ScaleTo(_text.Node, 1, 0.4f).Ease(Ease.OutBack);
    }
}
