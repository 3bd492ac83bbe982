/*
 * Shows one reward picture and a count badge for a level, and swaps them with a slide and fade.
 * Template builds the nodes and must run before anything is displayed, since it sets _badge and
 * the resting place _rest that Move offsets from. DisplayLevelRewards does the swap and stores the
 * level in _currentLevel, which Test and the unlock signal then start from.
 */
using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.LevelsRewards;

namespace Nubbix.UI.Tasks;

/// <summary>Previews a level's rewards: the best one in a golden ring, and a count of the others.</summary>
public sealed class LevelRewardsPreview : Component
{
    private const float Rise = 20, ChangeTime = 0.5f, PictureSize = 114, Bob = 7, BobTime = 2;

    private static readonly Color Gold = Color.Hex("FFC533");

    private readonly RectNode _picture = new("Picture") { AnchoredPosition = new Vector2(0, 4) };
    private readonly Label _more = new() { Size = 28, Color = Color.White, Outline = Look.Food.Shade(2), Fits = true };
    private readonly CanvasGroup _group = new();
    private RectNode _badge = null!;
    private Vector2 _rest;
    private int _currentLevel;

    [Inject] private readonly ILevelsRewardsService _rewards = null!;
    [Inject] private readonly IExperienceService _experience = null!;
    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly Tweens _tweens = null!;

    public RectNode Template(Vector2 place)
    {
        _rest = place;
        _badge = new RectNode("More", new Surface { Color = Look.Food, Radius = 22, LipHeight = 4 },
            new RectNode("Text", _more) { SizeDelta = new Vector2(52, 42), AnchoredPosition = new Vector2(0, 2) })
            { SizeDelta = new Vector2(64, 46), AnchoredPosition = new Vector2(58, -54) };
        return new RectNode("Next gifts", this, _group,
            new RectNode("Ring", new Surface { Color = Gold, Radius = 76 }) { SizeDelta = new Vector2(152) },
            new RectNode("Ground", new Image { Color = Color.Hex("FFF7DC"), Radius = 65 }) { SizeDelta = new Vector2(130), AnchoredPosition = new Vector2(0, 2) },
            _picture, _badge) { SizeDelta = new Vector2(152), AnchoredPosition = place };
    }

    /// <summary>Shows the rewards of a level, by default the player's, or a star if the player has reached the top level.</summary>
    public async Task DisplayLevelRewards(int? levelNumber = null, bool animated = false)
    {
        var level = levelNumber ?? _experience.Level;
        // Slides the old picture up 20 units and fades it out first, so the swap below happens
        // while nothing is visible.
        if (animated)
            await Move(from: 0, to: 1);
        // Loops over a copy, so that destroying a child can't disturb the collection being walked.
        foreach (var old in _picture.Children.ToArray())
            old.Destroy();
        var rewards = _rewards.GetPreview(level)?.Rewards ?? [];
        // A customization reward wins wherever it stands in the list; otherwise the first reward
        // is taken, and an empty list gives null.
        var best = rewards.Find(reward => reward.Type == RewardType.Customization) ?? rewards.FirstOrDefault();
        // Without a reward, the preview hides while experience is still being gathered, and
        // otherwise stays to show the star.
        Node.IsActive = best is not null || !_experience.IsGathering;
        var picture = best is null ? "pictures/things/star" : best.View(Container)?.Picture ?? "pictures/things/gift";
        // A mini-game picture gets a radius of 57, half its size of 114, which rounds it into a
        // circle.
        _picture.Add(new RectNode("Gift", new Image { Picture = picture, KeepsAspect = true, Radius = best?.Type == RewardType.MiniGame ? PictureSize / 2 : 0 }) { SizeDelta = new Vector2(PictureSize) });
        _badge.IsActive = rewards.Count > 1;
        // Three rewards give "+2". For none or one the text would make no sense, but the line
        // above has then hidden the badge.
        _more.Text = $"+{rewards.Count - 1}";
        _currentLevel = level;
        // Starts 20 units below the resting place, so the new picture goes on in the upward
        // direction in which the old one left.
        if (animated)
            await Move(from: -1, to: 0);
    }

    /// <summary>Changes to the rewards of the following level, to see the animation.</summary>
    public Task Test() => DisplayLevelRewards(_currentLevel + 1, animated: true);

    protected override void OnWake()
    {
        // Bobs the picture between -3 and 11 inside its parent. Move shifts the whole node
        // instead, so the two motions add up without overwriting each other.
        _tweens.To(_picture, -Bob, Bob, BobTime, height => _picture.AnchoredPosition = new Vector2(0, 4 + height)).Ease(Ease.InOutSine).Loop(backAndForth: true);
        // the player may just have got the garment that the preview shows
        _signals.Subscribe<NewCustomizationUnlockedEvent>(() => Waits.Forget(DisplayLevelRewards(_currentLevel)), Lifetime);
    }

    /// <summary>
    /// Slides and fades along one value: 0 is at rest and opaque, 1 or -1 is 20 units above or
    /// below and transparent. At 0.5 the node is 10 units up with an alpha of 0.5. An earlier slide
    /// is killed first, or both would write the same position and alpha.
    /// </summary>
    private Task Move(float from, float to)
    {
        _tweens.Kill(this);
        return Waits.Await(_tweens.To(this, from, to, ChangeTime, way =>
        {
            _group.Alpha = 1 - Math.Abs(way);
            Rect.AnchoredPosition = _rest + new Vector2(0, way * Rise);
        }).Ended);
    }
}
