using System.Numerics;
using Nubbix.Game.MiniGames;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes.Tasks;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.Audio;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.Rewards;

namespace Nubbix.UI.MiniGames;

/// <summary>A round's result screen: score, rewards and buttons, shown one after another. Rewards are given when the player leaves the round.</summary>
public sealed class MiniGameRewardScreen : FadingStackScreen, IHeaderSetupProvider
{
    private readonly InvokableEvent _onClose = new();
    private readonly InvokableEvent _onRestart = new();
    private readonly InvokableEvent _onContinue = new();
    private readonly Button _skipButton = new() { Style = PressStyle.None };
    private readonly ButtonsPanel _buttons = new();
    private readonly CheeringPet _pet = new();
    private readonly ParticleSystem _stars = Sparkles.Emitter(Look.Mood, radius: 90);
    private MiniGameRewardScreenBlocksContainer _blocks = null!;
    private AudioSource? _completed;
    private bool _isAnswered;

    [Inject] private readonly MiniGameResult _result = null!;
    [Inject] private readonly ILevelsRewardsService _rewards = null!;
    [Inject] private readonly IGifts _presenter = null!;
    [Inject] private readonly ITutorialService _tutorial = null!;
    [Inject] private readonly IAudioService _audio = null!;
    [Inject] private readonly EnergyCheck _energy = null!;

    public HeaderSetup HeaderSetup => HeaderSetup.Hidden;

    /// <summary>Raised when the player has chosen to go home and the rewards have been given.</summary>
    public Event OnClose => _onClose;

    /// <summary>Raised when the player has chosen to play again and the rewards have been given.</summary>
    public Event OnRestart => _onRestart;

    /// <summary>Raised when the player continues the current round.</summary>
    public Event OnContinue => _onContinue;

    public static RectNode Template(Container scope) => new MiniGameRewardScreen().Build(scope);

    private RectNode Build(Container scope)
    {
        var (result, tutorial, remoteConfig) = (scope.Resolve<MiniGameResult>(), scope.Resolve<ITutorialService>(), scope.Resolve<IRemoteConfigService>());
        var isFirst = !tutorial.IsStepCompleted(TutorialStep.MiniGameScreenShownAfterGameOpening);
        var hasBonus = result.Experience > 0 && (remoteConfig.GetValue("adsEnabledInTutorial").BoolValue || tutorial.IsGameFlowTutorialCompleted());

        var score = new StageCompletedPanel(result, isWin: isFirst || result.CanContinue);
        var egg = new LootBoxPanel(result.Game.Id, scope.Resolve<ILootBoxesTasksManager>().GetTask<ReachTotalScoresPerMiniGameTask>()) { StayDuration = 0.6f };
        var gifts = new MiniGameRewardsPanel(scope.Create<MiniGamePresentsBuilder>().GetCollectables(result.Rewards), result.Multiplier) { StayDuration = 0.5f };
        var bonus = new MultiplierPanel(result, hasBonus);
        _blocks = new(new(-110, score), new(0, egg, gifts), new(0, bonus), new(0, _buttons));

        var star = score.Template();
        _pet.Gift = star;
        // the bonus button needs its own row, so the pet is smaller
        var (petSize, height) = hasBonus ? (0.62f, -240) : (0.8f, -140);
        var blocks = new RectNode("Blocks", _blocks, Stars(star.AnchoredPosition), star, egg.Template(), gifts.Template(), bonus.Template(),
            _buttons.Template(height, CreateButtons(result, isFirst, remoteConfig)));
        return new RectNode("Result", this, new CanvasGroup(), _skipButton, Rays.Template(260, hasCircle: false), Confetti.Template(), Pet(petSize), blocks).Stretch();
    }

    protected override void OnWake()
    {
        _tutorial.SetStepCompleted(TutorialStep.MiniGameOpening);
        _completed = _audio.GetSource("completed", Lifetime);
        _skipButton.Clicked += _blocks.SkipStage;
        _rewards.Hold(_result.Rewards);
    }

    protected override void OnStart() => _blocks.ShowAll(Celebrate);

    private void Celebrate()
    {
        _completed?.Play();
        _stars.Play();
    }

    private RectNode Stars(Vector2 place)
    {
        // fast and lasting enough to be seen around the large star that covers their start
        (_stars.Burst, _stars.Rate, _stars.Speed, _stars.Size, _stars.Life) = (40, 0, (500, 1100), (24, 60), (0.7f, 1.2f));
        var stars = Sparkles.Template(_stars);
        stars.AnchoredPosition = place;
        return stars;
    }

    private RectNode Pet(float size)
    {
        var pet = _pet.Template();
        (pet.Scale, pet.AnchoredPosition) = (new Vector3(size), new Vector2(0, 254 * size - 625));
        return pet;
    }

    /// <summary>Builds the buttons: Home, plus Continue or Again. The very first round may offer only Home.</summary>
    private IEnumerable<RectNode> CreateButtons(MiniGameResult result, bool isFirst, IRemoteConfigService remoteConfig)
    {
        var home = CreateButton("Home", "play/home", Look.Water, GoHome);
        home.Add(new BackButton());
        yield return home;
        if (result.CanContinue && !isFirst)
            yield return CreateButton("Continue", "play/continue", Look.Energy, ContinueRound);
        else if (!result.CanContinue && !(isFirst && remoteConfig.GetValue("firstMiniGameQuitInsteadRestart").BoolValue))
            yield return CreateButton("Again", "play/again", Look.Energy, () => _energy.Pass(PlayAgain));
    }

    /// <summary>Builds a button that is ignored once the player has made a choice.</summary>
    private RectNode CreateButton(string name, string key, Color color, Action answer)
    {
        var button = TextButton.Template(name, key, color, new ComponentScaleAnimation());
        button.Get<Button>()!.Clicked += () =>
        {
            if (!_isAnswered)
                answer();
        };
        return button;
    }

    /// <summary>Ignores further clicks. From now on, no result counts as the player's first.</summary>
    private void Answer()
    {
        _isAnswered = true;
        _tutorial.SetStepCompleted(TutorialStep.MiniGameScreenShownAfterGameOpening);
    }

    private void ContinueRound()
    {
        Answer();
        Navigator.CreateCloseRequest(this);
        _onContinue.Invoke();
    }

    private void GoHome() => Leave(_onClose);

    private void PlayAgain() => Leave(_onRestart);

    /// <summary>Gives the rewards on the reward screen, then raises exitEvent.</summary>
    private void Leave(InvokableEvent exitEvent) => Container.Root.Resolve<Waits>().Forget(async () =>
    {
        Answer();
        _buttons.Node.IsActive = false;
        Node.Get<CanvasGroup>()!.IsInteractable = false;
        _rewards.EnqueueHeldRewards();
        // a player who goes home doesn't see this screen again
        await _presenter.Show(insteadOf: exitEvent == _onClose && _rewards.HasRewards ? this : null);
        exitEvent.Invoke();
    });
}
