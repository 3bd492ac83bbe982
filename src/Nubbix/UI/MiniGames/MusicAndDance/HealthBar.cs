/*
 * Keeps the number of lives and draws them as hearts. TryDecrementHealth and Refill change the
 * number, and the binding made in OnStart recolours the hearts from it, so neither sets colours
 * itself. Show and Hide fade the whole bar through one CanvasGroup.
 */
using System.Numerics;

namespace Nubbix.UI.MiniGames;

/// <summary>The dance game's three lives, shown as hearts.</summary>
public sealed class HealthBar : DataBindingView
{
    private const int MaxHealth = 3;
    private const float Size = 72, Distance = 56, FadeTime = 0.2f;

    private static readonly Color Full = Color.Hex("FF4F6D");

    [Inject] private readonly Tweens _tweens = null!;

    private readonly Image[] _hearts = [.. Enumerable.Range(0, MaxHealth).Select(_ => Heart(Full))];
    private readonly CanvasGroup _canvasGroup = new();

    public int Health { get; private set; } = MaxHealth;

    public static RectNode Template()
    {
        var bar = new HealthBar();
        var node = new RectNode("Health", bar, bar._canvasGroup) { Anchor = new Vector2(0, 1), AnchoredPosition = new Vector2(106, -74), SizeDelta = new Vector2(MaxHealth * Distance, Size) };
        foreach (var (i, heart) in bar._hearts.Index())
        {
            // Offsets are -56, 0 and 56; the 1 is the middle index of three hearts, so a different
            // MaxHealth needs a different centre.
            node.Add(new RectNode("Heart", Heart(Color.White), new RectNode("Filling", heart) { SizeDelta = new Vector2(0.75f * Size) })
                { AnchoredPosition = new Vector2((i - 1) * Distance, 0), SizeDelta = new Vector2(Size) });
        }
        return node;
    }

    public Task Show() => Fade(from: 0, to: 1);
    public Task Hide() => Fade(from: 1, to: 0);

    public void Refill() => Health = MaxHealth;

    /// <summary>Removes a heart. Returns whether any are left.</summary>
    public bool TryDecrementHealth()
    {
        // The new number is also the index of the lost heart: from 3 to 2 the rightmost, index 2,
        // bounces. At 0 it stays 0, bounces the first heart again and returns false.
        Health = Math.Max(0, Health - 1);
        _tweens.Punch(_hearts[Health].Node.Parent!, 0.4f, 0.3f);
        return Health > 0;
    }

    protected override void OnStart() => BindData(() => Health, health =>
    {
        foreach (var (i, heart) in _hearts.Index())
            heart.Color = i < health ? Full : Look.Off;
    });

    private Task Fade(float from, float to)
    {
        // Stops a running fade first, as Show and Hide drive the same alpha; the bar then starts
        // at the given value, even if the old fade was halfway.
        _tweens.Kill(_canvasGroup);
        _canvasGroup.Alpha = from;
        return _tweens.Fade(_canvasGroup, to, FadeTime).Ended;
    }

    private static Image Heart(Color color) => new() { Picture = "pictures/icons/heart", Color = color, KeepsAspect = true };
}
