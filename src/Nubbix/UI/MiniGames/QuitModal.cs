/*
 * Offers staying or leaving and reports the answer through one of two events. Closing goes through
 * the HandleCloseButtonClick override, which raises OnClose, while the leave button raises OnQuit.
 */
using System.Numerics;

namespace Nubbix.UI.MiniGames;

/// <summary>Asks whether to quit the round.</summary>
public sealed class QuitModal : DefaultModal
{
    private readonly InvokableEvent _onClose = new();
    private readonly InvokableEvent _onQuit = new();

    public required Button YesButton { get; init; }

    public Event OnClose => _onClose;
    public Event OnQuit => _onQuit;

    public static RectNode Template()
    {
        var (stay, leave) = (TextButton.Template("Stay", "play/stay", Look.Energy), TextButton.Template("Leave", "play/leave", Look.Food));
        (stay.AnchoredPosition, leave.AnchoredPosition) = (new Vector2(130, -48), new Vector2(-130, -48));
        var modal = new QuitModal { YesButton = leave.Get<Button>()! };
        modal.AddCloseButton(stay.Get<Button>()!);
        return modal.BuildHeld(Peek.Watching, "play/paused", new Vector2(580, 300), hasCross: true, leave, stay);
    }

    protected override void OnStart()
    {
        base.OnStart();
        YesButton.Clicked += () =>
        {
            // Calls the base version on purpose: the override would also raise OnClose, and
            // listeners would hear both "stay" and "leave" for one click.
            base.HandleCloseButtonClick();
            _onQuit.Invoke();
        };
    }

    protected override void HandleCloseButtonClick()
    {
        base.HandleCloseButtonClick();
        _onClose.Invoke();
    }
}
