/*
 * Asks the player to confirm a purchase and hands the reply back as a task. Template builds the
 * layout from the Goods in the container and wires each answer button to Give, which completes the
 * task once and asks for the sheet to be closed. GetAnswer exposes that task to the caller.
 * OnAppear and OnDisappear move the counter in and out, and OnDestroy fills in NotNow, so a caller
 * is released even if the sheet is destroyed without a click.
 */
using System.Numerics;
using Nubbix.Services.InApp;
using Nubbix.UI.Debug;

namespace Nubbix.UI.Store;

/// <summary>
/// AddAnswersForTesters builds localization keys from the names PayLater, Decline and OwnAlready,
/// so renaming one of them also changes the key of its text.
/// </summary>
public enum StoreAnswer { NotNow, Buy, PayLater, Decline, OwnAlready }

/// <summary>
/// The sheet on which the player confirms each purchase in the practice store (the built-in simulated store). It slides up over the screen that started the
/// purchase.
/// </summary>
public sealed class StoreSheet : QueueScreen
{
    /// <summary>
    /// Seconds for each step of the motion. The keeper pops up only after the counter has arrived,
    /// so the whole entrance takes 0.7 seconds.
    /// </summary>
    private const float Duration = 0.35f;
    private const float Below = -900;

    /// <summary>Seconds for which "Buy" is disabled at first, so that the second click of a double click on a price button can't confirm the purchase.</summary>
    private const float BuyDelay = 1;

    private static readonly Color Lilac = Color.Hex("A893E8");

    /// <summary>
    /// Continuations run asynchronously so that the caller's code doesn't run inside TrySetResult,
    /// which would put it ahead of the close request in Give or in the middle of OnDestroy.
    /// </summary>
    private readonly TaskCompletionSource<StoreAnswer> _answer = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly CanvasGroup _group = new() { Alpha = 0 };
    private readonly BlurredBackground _background = new() { IsInitiallyShown = false, TargetSize = 30 };
    private readonly RectNode _counter = new RectNode("Counter").Stretch();
    private readonly RectNode _keeper = Pieces.Picture("offers/keeper", 430, 376).On(360, 258);
    /// <summary>
    /// Stays null when the sheet shows news, as there is then nothing to buy.
    /// </summary>
    private Button? _buy;

    [Inject] private readonly Tweens _tweens = null!;

    /// <summary>The product, and optionally the localization key of a message to show instead of selling it.</summary>
    public sealed record Goods(ProductData Product, string? News = null);

    /// <summary>
    /// Needs Goods to be registered in the scope before the sheet is opened.
    /// </summary>
    public static RectNode Template(Container scope)
    {
        var (product, news) = scope.Resolve<Goods>();
        var sheet = new StoreSheet();
        var price = new Label { Size = 36, Color = Look.Level, Fits = true };
        sheet._counter.Add(sheet._keeper);
        sheet._counter.Add(Pieces.Card(640, 780, radius: 48).On(360, 810));
        // the same striped awning as in the shop
        for (var i = 0; i < 8; i++)
            sheet._counter.Add(new RectNode("Stripe", new Surface { Color = i % 2 == 0 ? Color.Hex("FF9482") : Look.Panel, Radius = 36, LipHeight = 5, HasShine = false })
                .Sized(84, 100).On(360 + (i - 3.5f) * 84, 450));
        sheet._counter.Add(Pieces.Card(690, 30, Color.Hex("FFC66B"), 15, lip: Color.Hex("E59F3C")).On(360, 410));
        sheet._counter.Add(Pieces.Heading("store/title", 44, 560).On(360, 556));
        sheet._counter.Add(Pieces.Picture(product.Picture, 320, 206).On(360, 696));
        sheet._counter.Add(Pieces.Heading(product.Name, 40, 560).On(360, 826));
        // A product with a term gets a text of its own: the term "x" selects the key
        // "store/price-x", so each term in use needs such a key.
        sheet._counter.Add(Caption.Template(product.Term == "" ? "store/price" : $"store/price-{product.Term}", price, new { price = product.EstimatedPriceString }).Sized(560, 54).On(360, 880));
        sheet._counter.Add(Promise(news ?? "store/story").On(360, 976));
        if (news is not null)
        {
            sheet._counter.Add(sheet.Answer("store/fine", Look.Energy, StoreAnswer.NotNow, new BackButton()).On(360, 1110));
        }
        else
        {
            sheet._counter.Add(sheet.Answer("store/not-now", Look.Panel, StoreAnswer.NotNow, new BackButton()).Quiet().On(212, 1110));
            sheet._buy = sheet._counter.Add(sheet.Answer("store/buy", Look.Level, StoreAnswer.Buy).On(508, 1110)).Get<Button>()!;
            // Disabled while the sheet is being built, not in OnAppear, so there is no moment at
            // which it can be clicked too early. EnableBuy turns it on.
            sheet._buy.IsInteractable = false;
        }
        if (news is null && scope.TryResolve<DebugPanel>() is not null)
            sheet.AddAnswersForTesters();
        return new RectNode("Store", sheet, sheet._group,
            new RectNode("Background", new Image { IsTouchable = true }, sheet._background).Stretch(),
            new RectNode("Veil", new Image { Color = Lilac.WithAlpha(0.66f) }).Stretch(), sheet._counter).Stretch();
    }

    /// <summary>Completes with the player's answer.</summary>
    public Task<StoreAnswer> GetAnswer() => _answer.Task;

    /// <summary>
    /// Reports completion when the slide ends, without waiting for the keeper. The delay for "Buy"
    /// starts together with the slide, so the button becomes active about 0.65 seconds after the
    /// counter has arrived.
    /// </summary>
    public override void OnAppear(Action? onComplete)
    {
        Waits.Forget(EnableBuy);
        _background.Show(Duration);
        _tweens.Fade(_group, 1, Duration);
        (_counter.AnchoredPosition, _keeper.Scale) = (new Vector2(0, Below), new Vector3(0.01f));
        _tweens.MoveTo(_counter, Vector2.Zero, Duration).Ease(Ease.OutCubic).OnDone(() =>
        {
            _tweens.ScaleTo(_keeper, 1, Duration).Ease(Ease.OutBack);
            onComplete?.Invoke();
        });
    }

    /// <summary>
    /// Blocks input first, so that clicks during the fade have no effect. Slide and fade last
    /// equally long, so completion can hang on the fade alone.
    /// </summary>
    public override void OnDisappear(Action? onComplete)
    {
        _group.IsInteractable = false;
        _background.Hide(Duration);
        _tweens.MoveTo(_counter, new Vector2(0, Below), Duration).Ease(Ease.InCubic);
        _tweens.Fade(_group, 0, Duration).OnDone(() => onComplete?.Invoke());
    }

    /// <summary>
    /// Has no effect if Give has already set an answer, because only the first result counts.
    /// </summary>
    protected override void OnDestroy() => _answer.TrySetResult(StoreAnswer.NotNow);

    private async Task EnableBuy()
    {
        await Waits.Delay(BuyDelay);
        _buy?.IsInteractable = true;
    }

    /// <summary>
    /// Only the first answer gets through. A further click while the sheet is closing neither
    /// changes the result nor creates a second close request.
    /// </summary>
    private void Give(StoreAnswer answer)
    {
        if (_answer.TrySetResult(answer))
            Navigator.CreateCloseRequest(this);
    }

    private RectNode Answer(string key, Color color, StoreAnswer answer, params ReadOnlySpan<IPart> parts)
    {
        var button = TextButton.Template(key, key, color, parts).Sized(270, 100);
        button.Get<Button>()!.Clicked += () => Give(answer);
        return button;
    }

    /// <summary>Adds debug buttons that simulate the store's other results.</summary>
    private void AddAnswersForTesters()
    {
        // With a step of 210 the buttons are centred at 150, 360 and 570, which leaves gaps of 10
        // between widths of 200.
        StoreAnswer[] answers = [StoreAnswer.PayLater, StoreAnswer.Decline, StoreAnswer.OwnAlready];
        for (var i = 0; i < answers.Length; i++)
            _counter.Add(Answer($"store/{answers[i]}", Look.Off, answers[i]).Sized(200, 60).On(150 + i * 210, 1236));
    }

    private static RectNode Promise(string key)
    {
        // The text is shifted right to clear the heart: it spans -186 to 254 from the centre,
        // while the heart ends at -208.
        var text = Caption.Template(key, new Label { Size = 28, Font = Font.Body, Color = Look.Ink, Wraps = true, Align = Align.Left }).Sized(440, 84).In(34, 0);
        var promise = Pieces.Field(566, 104, Color.Hex("E3F6DD"), 30);
        promise.Add(Thing.Template("heart", 56).In(-236, 0));
        promise.Add(text);
        return promise;
    }
}
