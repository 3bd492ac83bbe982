using System.Numerics;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Services.Audio;

namespace Nubbix.UI.Rewards;

/// <summary>
/// The reward screen: shows the queued rewards card by card and grants them. Callers enqueue rewards, push this screen and await it.
/// It closes at once if there is nothing to show. If it is closed early, the remaining rewards stay queued.
/// </summary>
public sealed class PresenterScreen : FadingStackScreen, IHeaderSetupProvider
{
    private readonly TaskCompletionSource _allWork = new();
    private readonly RectNode _cards = new("Cards");
    private readonly Dictionary<LevelReward, LevelRewardConfig> _taken = [];
    private readonly CheeringPet _pet = new();
    private readonly RectNode _background = new("Background");
    private readonly RectNode _rays = Rays.Template(CollectableObject.GiftHeight, hasCircle: true);
    private CollectableObject? _card;
    private AudioSource? _completed;
    private bool _hasAppeared;

    [Inject] private readonly ILevelsRewardsService _levelsRewards = null!;
    [Inject] private readonly IAudioService _audio = null!;
    [Inject] private readonly QuietMoment _quiet = null!;
    [Inject] private readonly Log _log = null!;

    public HeaderSetup HeaderSetup { get; } = new(headerEnabled: true, experienceBarEnabled: false, lootBoxPanelEnabled: false,
        rightButtonEnabled: false, propertiesPanelEnabled: false, LootBoxPanelPosition.Center);

    public static RectNode Template()
    {
        var screen = new PresenterScreen();
        var eggs = new LootBoxAmountPanel().Template();
        eggs.AnchoredPosition = new Vector2(-280, 578);
        return new RectNode("Rewards", screen, new CanvasGroup(),
            screen._rays, screen._background.Stretch(), Confetti.Template(), screen._pet.Template(), eggs, screen._cards.Stretch()).Stretch();
    }

    /// <summary>Completes when the screen has closed, normally after all rewards were granted.</summary>
    public Task GetPresenterAwaiter() => _allWork.Task;

    public override void OnAppear(Action? onComplete)
    {
        var cards = TakeCards();
        _hasAppeared = cards.Count > 0;
        if (_hasAppeared)
            base.OnAppear(onComplete);
        Waits.Forget(Present(cards));
    }

    public override void OnDisappear(Action? onComplete)
    {
        if (_hasAppeared)
            base.OnDisappear(onComplete);
        else
            onComplete?.Invoke();
    }

    protected override void OnWake()
    {
        _completed = _audio.GetSource("completed", Lifetime);
        _quiet.Hold(this);
    }

    protected override void OnDestroy() => _quiet.Release(this);

    protected override void OnUpdate() => Rays.MoveSpot(_rays, _card?.CircleHeight ?? CollectableObject.GiftHeight);

    /// <summary>Sets the background picture, drawn translucently over the rays.</summary>
    private void UpdateBackground(string? picture)
    {
        _background.Find("Picture")?.Destroy();
        if (picture is not null)
            _background.Add(new RectNode("Picture", new Image { Picture = picture, Color = Color.White.WithAlpha(0.75f) }).Stretch());
    }

    private IReadOnlyList<CollectableObject> TakeCards()
    {
        var rewards = new LevelRewards();
        foreach (var config in _levelsRewards.RewardConfigsQueue.Where(config => !config.InQueue))
        {
            if (config.ToLevelReward(_log) is not { } reward)
                continue;
            config.InQueue = true;
            _taken[reward] = config;
            rewards.AddReward(reward);
        }
        var cards = Container.Create<PresentsBuilder>().GetOrderedCollectables(rewards);
        foreach (var card in cards)
            _cards.Add(card.Template());
        return cards;
    }

    private async Task Present(IReadOnlyList<CollectableObject> cards)
    {
        if (_hasAppeared)
            _log.Message("Reward screen opened");
        try
        {
            // repeat for rewards that were queued meanwhile
            for (; cards.Count > 0; cards = TakeCards())
            {
                foreach (var card in cards)
                    await Present(card);
            }
            _levelsRewards.ApplyRewardConfigQueue();
            await Navigator.CreateCloseRequest(this);
        }
        finally
        {
            foreach (var config in _taken.Values)
                config.InQueue = false;
            if (_hasAppeared)
                _log.Message("Rewards collected");
            _allWork.SetResult();
        }
    }

    private Task Present(CollectableObject card)
    {
        _card = card;
        card.Present();
        if (card is ICanChangeBackground changer)
        {
            UpdateBackground(changer.BackgroundOverride);
            changer.OnBackgroundUpdate.AddListener(UpdateBackground);
        }
        _pet.Gift = card.Picture;
        _completed?.Play();
        foreach (var gift in card.Gifts)
            _levelsRewards.Apply(_taken[gift.Reward]);
        return Waits.Until(() => card.IsPresented);
    }
}
