/*
 * Shows the result of a play and turns the player's choice into one of three events. Template
 * offers Home plus either Continue or Again, depending on CanContinue, and OnStart attaches the
 * answers to the buttons that exist. Home and Again go through Leave, which enqueues the rewards,
 * waits for the presenter and then raises the event; Continue closes the screen and enqueues
 * nothing.
 */
using System.Numerics;
using Nubbix.Game.MiniGames;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.UI.Rewards;

namespace Nubbix.UI.MiniGames;

/// <summary>What a play has brought, and how to go on. The rewards are given when the player leaves the play.</summary>
public sealed class MiniGameRewardScreen : FadingStackScreen, IHeaderSetupProvider
{
    private readonly InvokableEvent _onClose = new();
    private readonly InvokableEvent _onRestart = new();
    private readonly InvokableEvent _onContinue = new();
    private bool _isAnswered;

    [Inject] private readonly MiniGameResult _result = null!;
    [Inject] private readonly ILevelsRewardsService _rewards = null!;

    public HeaderSetup HeaderSetup => HeaderSetup.Hidden;

    /// <summary>The player has his rewards and goes home.</summary>
    public Event OnClose => _onClose;

    /// <summary>The player has his rewards and plays again.</summary>
    public Event OnRestart => _onRestart;

    /// <summary>The player goes on with this play.</summary>
    public Event OnContinue => _onContinue;

    public static RectNode Template(Container scope)
    {
        var result = scope.Resolve<MiniGameResult>();
        // The experience is shown multiplied: 20 with a multiplier of 2 reads as 40. The button's
        // node name is chosen here and is what Listen searches for.
        var node = new RectNode("Result", new MiniGameRewardScreen(), new CanvasGroup(), new Image { Color = Look.Wall },
            Line("play/score", 84, 260, new { score = result.Score }), Line("play/best", 44, 160, new { score = result.BestScore }),
            Line("play/experience", 44, 90, new { count = result.Experience * result.Multiplier }),
            Way("Home", "play/home", Look.Water, -120), Way(result.CanContinue ? "Continue" : "Again", result.CanContinue ? "play/continue" : "play/again", Look.Energy, -240));
        node.Stretch();
        return node;
    }

    protected override void OnStart()
    {
        // Home puts the presenter in this screen's place, while Again pushes it on top.
        Listen("Home", () => Leave(_onClose, Navigator.ReplaceWith<PresenterScreen>));
        Listen("Again", () => Leave(_onRestart, Navigator.Push<PresenterScreen>));
        Listen("Continue", () =>
        {
            Navigator.CreateCloseRequest(this);
            _onContinue.Invoke();
        });
    }

    private void Listen(string button, Action answer)
    {
        if (Node.Find(button)?.Get<Button>() is { } found)
            found.Clicked += () =>
            {
                // The flag is shared by the buttons, so once one is answered a later press on
                // another does nothing and the rewards are not enqueued twice.
                if (!_isAnswered)
                    answer();
                _isAnswered = true;
            };
    }

    /// <summary>The gifts may take this screen's place.</summary>
    private void Leave(InvokableEvent way, Func<Action<Container>?, PresenterScreen> present) => Container.Root.Resolve<Waits>().Forget(async () =>
    {
        // The rewards are in the queue before the presenter is opened. This work runs on the root
        // container's Waits, so it does not depend on the screen, which Home replaces.
        _rewards.EnqueueRewardConfigFromCustomRewards(_result.Rewards);
        await present(null).GetPresenterAwaiter();
        way.Invoke();
    });

    /// <summary>
    /// The box is 1.3 times as high as the font size, so 44 gives 57.2.
    /// </summary>
    private static RectNode Line(string key, float size, float y, object tokens)
    {
        var line = Caption.Template(key, new Label { Size = size, Color = Look.Ink }, tokens);
        (line.SizeDelta, line.AnchoredPosition) = (new Vector2(680, size * 1.3f), new Vector2(0, y));
        return line;
    }

    private static RectNode Way(string name, string key, Color color, float y)
    {
        var button = TextButton.Template(name, key, color);
        button.AnchoredPosition = new Vector2(0, y);
        return button;
    }
}
