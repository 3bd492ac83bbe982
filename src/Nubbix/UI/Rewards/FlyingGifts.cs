using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Properties;
using Nubbix.Services.Audio;

namespace Nubbix.UI.Rewards;

/// <summary>One or more identical rewards that a screen shows as a single picture.</summary>
public sealed record SmallGift(RectNode Picture, IReadOnlyList<LevelReward> Rewards);

/// <summary>Grants food, soap and experience that are already visible on a screen: they fly into the header instead of getting a reward card.</summary>
public sealed class FlyingGifts(ILevelsRewardsService queue, Header header, QuietMoment quiet, IAudioService audio, Tweens tweens, Waits waits)
{
    private const float HeaderSeconds = 0.7f, FlightSeconds = 0.6f, Pause = 0.08f, HoldSeconds = 0.35f;

    private static readonly HeaderSetup Places = new(headerEnabled: true, experienceBarEnabled: true, lootBoxPanelEnabled: false,
        rightButtonEnabled: false, propertiesPanelEnabled: true, LootBoxPanelPosition.Center);

    /// <summary>Grants all gifts at once. Completes when the last one has landed; a resulting level-up popup waits until then.</summary>
    public async Task Take(params IReadOnlyList<SmallGift> gifts)
    {
        queue.Give(gifts.SelectMany(gift => gift.Rewards));
        if (gifts.Count == 0)
            return;

        quiet.Hold(gifts);
        header.AddVisualSetup(Places);
        try
        {
            await waits.Delay(HeaderSeconds);
            using var life = new Lifetime(waits.Owner);
            audio.GetSource("rewardFlies", life)?.Play();
            foreach (var (index, gift) in gifts.Index())
                Fly(gift.Picture, PlaceOf(gift.Rewards[0]), index * Pause);
            await waits.Delay(FlightSeconds + gifts.Count * Pause + HoldSeconds);
        }
        finally
        {
            header.RemoveVisualSetup(Places);
            quiet.Release(gifts);
        }
    }

    private void Fly(RectNode picture, Node place, float delay)
    {
        // a scene change may have destroyed the screen that holds the picture
        if (picture.IsDestroyed)
            return;
        var (start, goal) = (picture.WorldPosition, place.WorldPosition);
        tweens.ScaleTo(picture, 0.3f, FlightSeconds).Delay(delay).Ease(Ease.InQuad);
        tweens.Curve(picture, start with { X = goal.X }, goal, goal, FlightSeconds).Delay(delay).Ease(Ease.InQuad).OnDone(() =>
        {
            picture.IsActive = false;
            tweens.Complete(place);
            tweens.Punch(place, 0.2f, 0.25f);
        });
    }

    private Node PlaceOf(LevelReward reward) => reward.Type switch
    {
        RewardType.Experience => header.ExperienceBar.Node,
        RewardType.Soap => GaugeOf(PropertyType.Hygiene),
        _ => GaugeOf(PropertyType.Satiety),
    };

    private RectNode GaugeOf(PropertyType need) => header.PropertiesPanel.Views.First(view => view.Need.Property == need).Face;
}
