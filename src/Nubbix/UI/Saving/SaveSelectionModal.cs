/*
 * Lets the player pick between two saves and reports the pick through a task. Template builds a
 * card and a pet for each save and places both pets in one tableau in front of the cards. A click
 * on a card marks it and enables the select button, which requests closing and completes the task
 * with the marked side. Until the first click nothing is marked and the button stays disabled.
 */
using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Services.Saving;

namespace Nubbix.UI.Saving;

/// <summary>
/// The server's save, and when the player last played on this computer. That time is passed separately, as the running game keeps updating the local save's
/// timestamp.
/// </summary>
public sealed record SaveChoice(SavedProfile Other, DateTimeOffset LastPlayed);

/// <summary>Shows the local and the remote save side by side. It closes only when the player has chosen one.</summary>
public sealed class SaveSelectionModal : QueueScreen
{
    /// <summary>
    /// Middle is half the distance between the card centres: (532 - 188) / 2 = 172. Moving the
    /// cards means changing it too, or the pets no longer stand over them.
    /// </summary>
    private const float Fade = 0.3f, PetSize = 0.56f, Middle = 172;

    private static readonly Vector2 Stage = new(680, 400);

    private readonly TaskCompletionSource<bool> _keepsLocal = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly CanvasGroup _group = new() { Alpha = 0 };
    private SaveDataView _local = null!, _remote = null!;
    private Button _select = null!;
    private Surface _face = null!;
    private Label _word = null!;
    /// <summary>
    /// The initial value is never reported through the button, as that is enabled only after Choose
    /// has set this field.
    /// </summary>
    private bool _isLocal = true;

    [Inject] private readonly Tweens _tweens = null!;

    /// <summary>Completes with true if the player chose the local save.</summary>
    public Task<bool> KeepsLocal => _keepsLocal.Task;

    /// <summary>
    /// The scope must provide a SaveChoice besides the usual services, as it is resolved here and
    /// not injected.
    /// </summary>
    public static RectNode Template(Container scope)
    {
        var (modal, choice) = (new SaveSelectionModal(), scope.Resolve<SaveChoice>());
        modal._local = View("save/here", scope.Resolve<Profile>().Stored, choice.LastPlayed);
        // A remote save without a time is shown with the current time.
        modal._remote = View("save/there", choice.Other, choice.Other.Time ?? scope.Resolve<Clock>().UtcNow);
        var select = TextButton.Template("Select", "save/select", Look.Energy).Sized(330, 112).On(360, 944);
        (modal._select, modal._face, modal._word) = (select.Get<Button>()!, select.Get<Surface>()!, select.GetInChildren<Label>().Single());
        // Converts 172 UI units to scene units. The tableau's Span is divided by PetSize as well,
        // so the two cancel out: PetSize changes how large the pets look, but not their distance
        // on screen. The local pet has the positive x although its card is on the left; keep the
        // signs paired with the cards.
        var away = Middle * Canvas.UnitsToWorld / PetSize;
        var pets = new Tableau(Stage, new Node("Here", modal._local.Pet) { Position = new Vector3(away, 0, 0) }, new Node("There", modal._remote.Pet) { Position = new Vector3(-away, 0, 0) })
            { Middle = new Vector2(0, 3.5f), Span = Stage.Y * Canvas.UnitsToWorld / PetSize };
        return new RectNode("Save selection", modal, modal._group, new RectNode("Background", new Image { IsTouchable = true }, new BlurredBackground(), new HomePetHider()).Stretch(),
            Words("save/choose", 58).On(360, 150), modal._local.Card.On(188, 555), modal._remote.Card.On(532, 555),
            pets.Template().On(360, 450), select, Words("save/one", 34).On(360, 1054)).Stretch();

        // Times are converted to the computer's time zone here, as the card prints them as they
        // come.
        SaveDataView View(string key, SavedProfile save, DateTimeOffset time) => new(key, save, time.ToLocalTime(), scope.Resolve<TypedJson>(), scope.Resolve<ICustomizationService>());
    }

    public override void OnAppear(Action? onComplete) => _tweens.Fade(_group, 1, Fade).OnDone(() => onComplete?.Invoke());

    public override void OnDisappear(Action? onComplete)
    {
        // Stops clicks at once, so the choice can't change during the fade.
        _group.IsInteractable = false;
        _tweens.Fade(_group, 0, Fade).OnDone(() => onComplete?.Invoke());
    }

    protected override void OnStart()
    {
        ShowSelect(isReady: false);
        _local.Button.Clicked += () => Choose(isLocal: true);
        _remote.Button.Clicked += () => Choose(isLocal: false);
        // Reports whichever card was clicked last. TrySetResult tolerates a second click, which
        // would otherwise throw.
        _select.Clicked += () =>
        {
            Navigator.CreateCloseRequest(this);
            _keepsLocal.TrySetResult(_isLocal);
        };
    }

    /// <summary>
    /// Sets both cards to opposite states, so exactly one is marked from the first click on.
    /// Clicking the marked card again changes nothing.
    /// </summary>
    private void Choose(bool isLocal)
    {
        _isLocal = isLocal;
        _local.SetActiveState(isLocal);
        _remote.SetActiveState(!isLocal);
        ShowSelect(isReady: true);
    }

    /// <summary>
    /// Besides enabling the button, this recolours its face and the word's outline, so that it
    /// looks disabled too.
    /// </summary>
    private void ShowSelect(bool isReady)
    {
        var color = isReady ? Look.Energy : Look.Off;
        (_select.IsInteractable, _face.Color, _word.Outline) = (isReady, color, color.Shade(2));
    }

    private static RectNode Words(string key, float size) =>
        Caption.Template(key, new Label { Size = size, Color = Color.White, Outline = Look.Level.Shade(2.6f), Fits = true }).Sized(660, size * 1.6f);
}
