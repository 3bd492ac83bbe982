using System.Numerics;
using Nubbix.Game.MiniGames.StuffNinja;

namespace Nubbix.UI.MiniGames.StuffNinja;

/// <summary>Shows a heart for each hit point. Hearts drain when lost and refill on a respawn.</summary>
public sealed class HitPoints : Component
{
    private const float Size = 58, Gap = 62, ChangeTime = 0.5f, ShakeStrength = 5, MarkSize = 110;

    [Inject] private readonly HitPointsManager _hitPoints = null!;
    [Inject] private readonly Camera _camera = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private readonly List<Image> _hearts = [];
    private int _shown;

    public static RectNode Template()
    {
        var points = new HitPoints();
        var panel = new RectNode("Hit points", points, new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 36 })
            { Anchor = new Vector2(0, 1), AnchoredPosition = new Vector2(140, -76), SizeDelta = new Vector2(216, 72) };
        for (var number = 0; number < HitPointsManager.MaxHitPoints; number++)
        {
            var (heart, full) = (Icon.Template("heart", Look.Track, Size), Icon.Template("heart", Look.Alarm, Size));
            heart.AnchoredPosition = new Vector2((number - 1) * Gap, 0);
            var image = full.Get<Image>()!;
            (image.Kind, image.Fill) = (ImageKind.Filled, FillKind.Up);
            points._hearts.Add(image);
            heart.Add(full);
            panel.Add(heart);
        }
        return panel;
    }

    protected override void OnWake()
    {
        _shown = _hitPoints.HitPoints;
        foreach (var heart in _hearts.Skip(_shown))
            heart.FillAmount = 0;
        _hitPoints.OnHitPointsChange.AddListener(Show);
        _hitPoints.OnLoss.AddListener(item => Mark(_camera.ToScreen(item.WholeView.Node.WorldPosition)));
    }

    /// <summary>Shows a cross where a hit point was lost, clamped to the screen because fallen items are below it.</summary>
    private void Mark(Vector2 place)
    {
        var cross = Icon.Template("close", Look.Alarm, MarkSize);
        cross.Anchor = Vector2.Zero;
        cross.AnchoredPosition = Vector2.Clamp(place, new Vector2(MarkSize), Camera.Screen - new Vector2(MarkSize));
        cross.Scale = new Vector3(0.3f);
        Node.Parent!.Add(cross);
        _tweens.ScaleTo(cross, 1, 0.25f).Ease(Ease.OutBack);
        _tweens.Fade(cross.Get<Image>()!, 0, ChangeTime).Delay(ChangeTime).OnDone(cross.Destroy);
    }

    private void Show(int left)
    {
        for (var number = Math.Min(left, _shown); number < Math.Max(left, _shown); number++)
        {
            var heart = _hearts[number];
            _tweens.Kill(heart);
            _tweens.Fill(heart, number < left ? 1 : 0, ChangeTime);
            _tweens.Complete(heart.Node.Parent!);
            _tweens.Shake(heart.Node.Parent!, ShakeStrength, ChangeTime).Ease(Ease.OutCubic);
        }
        _shown = left;
    }
}
