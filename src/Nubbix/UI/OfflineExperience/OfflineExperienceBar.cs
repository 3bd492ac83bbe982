using System.Globalization;
using System.Numerics;
using Nubbix.Game.Services.Experience;

namespace Nubbix.UI.OfflineExperience;

/// <summary>Shows how far the time away would bring the pet: what it has, and in a lighter colour what would come on top.</summary>
public sealed class OfflineExperienceBar : Component
{
    private const float Width = 400, Height = 34;

    private readonly Label _levelText = new() { Size = 38, Color = Color.White, Outline = Look.Level.Shade(2) };
    private readonly ProgressBar _current = new() { Fill = Fill(Look.Level) };
    private readonly ProgressBar _offline = new() { Fill = Fill(Look.Mood), AnimationDefaultLength = 1.2f };

    [Inject] private readonly IExperienceService _experienceService = null!;
    [Inject] private readonly IOfflineExperienceService _offlineExperienceService = null!;

    public static RectNode Template() => new OfflineExperienceBar().Build();

    private RectNode Build()
    {
        var badge = new RectNode("Badge", new Surface { Color = Look.Level }, new RectNode("Level", _levelText) { AnchoredPosition = new Vector2(0, 4) })
            { SizeDelta = new Vector2(70), AnchoredPosition = new Vector2(-Width / 2, 0) };
        return new RectNode("Experience", this, _current, _offline, Line("Track", new Image { Color = Look.Track, Radius = Height / 2 }),
            Line("Offline", _offline.Fill), Line("Current", _current.Fill), badge);
    }

    protected override void OnWake() => Waits.Forget(Rise);

    private async Task Rise()
    {
        var (experience, gain) = (_experienceService, _offlineExperienceService.OfflineXP);
        _levelText.Text = experience.Level.ToString(CultureInfo.InvariantCulture);
        _current.ChangeAnimated(experience.CurrentXP, 0, experience.TargetXP);
        _offline.ChangeAnimated(experience.CurrentXP + gain, 0, experience.TargetXP);
        await Waits.Delay(_offline.AnimationDefaultLength);
        if (gain >= experience.TargetXP - experience.CurrentXP)
            _levelText.Text = (experience.Level + 1).ToString(CultureInfo.InvariantCulture);
    }

    private static Image Fill(Color color) => new() { Kind = ImageKind.Filled, Fill = FillKind.Right, Color = color, Radius = Height / 2, FillAmount = 0 };

    private static RectNode Line(string name, Image image) => new(name, image) { SizeDelta = new Vector2(Width, Height) };
}
