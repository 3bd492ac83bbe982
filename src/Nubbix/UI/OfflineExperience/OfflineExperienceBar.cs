using System.Globalization;
using System.Numerics;
using Nubbix.Game.Services.Experience;

namespace Nubbix.UI.OfflineExperience;

/// <summary>Previews the experience gained offline and the level that it would reach.</summary>
public sealed class OfflineExperienceBar : Component
{
    private const float FadeTime = 0.2f;

    private readonly Label _levelText = new() { Size = 38, Color = Color.White, Outline = Look.Level.Shade(2) };
    private readonly OfflineProgressBar _experienceProgressBar = new();
    private readonly CanvasGroup _canvasGroup = new();
    private readonly RectNode _content;

    [Inject] private readonly IExperienceService _experienceService = null!;
    [Inject] private readonly IOfflineExperienceService _offlineExperienceService = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private OfflineExperienceBar() => _content = new RectNode("Content", _experienceProgressBar.Template(),
        new RectNode("Badge", new Surface { Color = Look.Level }, new RectNode("Level", _levelText).In(0, 4)) { SizeDelta = new Vector2(70) }.In(-OfflineProgressBar.Width / 2, 0));

    public static RectNode Template()
    {
        var bar = new OfflineExperienceBar();
        return new RectNode("Experience", bar, bar._canvasGroup, bar._content);
    }

    public async Task Show()
    {
        if (Node.IsActiveInTree)
            return;
        Node.IsActive = true;
        await _tweens.Fade(_canvasGroup, 1, FadeTime);
    }

    public async Task Hide()
    {
        if (!Node.IsActiveInTree)
            return;
        await _tweens.Fade(_canvasGroup, 0, FadeTime);
        Node.IsActive = false;
    }

    protected override void OnStart()
    {
        _content.IsActive = _experienceService.CurrentXP > 0;
        ShowLevel(_experienceService.Level);
        if (_experienceService.Level > 0)
            Waits.Forget(Rise);
    }

    private async Task Rise()
    {
        var (experience, gain) = (_experienceService, _offlineExperienceService.OfflineXP);
        var level = experience.Level + (gain >= experience.TargetXP - experience.CurrentXP ? 1 : 0);
        await _experienceProgressBar.ChangeAnimated(experience.CurrentXP, gain, experience.TargetXP);
        ShowLevel(level);
    }

    private void ShowLevel(int level) => _levelText.Text = level.ToString(CultureInfo.InvariantCulture);
}
