/*
 * Adapts a queued modal to the invitation interface: Show enqueues a new modal unless the previous
 * one is still open, and a click on the modal's close button is passed on as the skip event.
 */
namespace Nubbix.UI.Speech;

/// <summary>Shows the invitation to talk as a modal.</summary>
public sealed class MicrophoneTutorialUIModalFacade([Inject(NavigatorId.RootModals)] QueueNavigator modals) : IRecordAndSpeechTutorialUI
{
    private readonly InvokableEvent _onSkipCalled = new();
    private MicrophoneTutorialModal? _modal;

    public Event OnSkipCalled => _onSkipCalled;
    public bool IsActive => _modal is { IsOpen: true };

    public void Show()
    {
        if (IsActive)
            return;
        _modal = modals.Enqueue<MicrophoneTutorialModal>();
        _modal.CloseButton.Clicked += _onSkipCalled.Invoke;
    }

    public void Hide() => modals.CreateCloseRequest(_modal);
}
