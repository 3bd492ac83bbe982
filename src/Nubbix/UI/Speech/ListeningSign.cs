using System.Numerics;

namespace Nubbix.UI.Speech;

/// <summary>A microphone icon that shows while the pet listens and pulses while it records. A click opens the settings.</summary>
public sealed class ListeningSign : DataBindingView
{
    private const float Time = 0.25f, Beat = 0.35f;

    [Inject(NavigatorId.RootModals)] private readonly QueueNavigator _modals = null!;
    [Inject] private readonly AudioRepeaterStateMachine _machine = null!;
    [Inject] private readonly Tweens _tweens = null!;

    public required RectNode Face { get; init; }
    public required Image Icon { get; init; }

    /// <summary>If the header has the need gauges, its egg counter can move to the sign's usual place, so that the sign is beside it.</summary>
    public static RectNode Template(bool hasGaugesAbove)
    {
        var icon = UI.Icon.Template("microphone-on", Look.Level, 38);
        var face = new RectNode("Face", Look.Sheet(28), icon) { SizeDelta = new Vector2(56), Scale = Vector3.Zero };
        return new RectNode("Listening", new ListeningSign { Face = face, Icon = icon.Get<Image>()! }, new Button(), new ButtonSound(), face)
            { Anchor = Vector2.One, AnchoredPosition = new Vector2(hasGaugesAbove ? -176 : -52, -164), SizeDelta = new Vector2(80) };
    }

    protected override void OnWake()
    {
        Node.Get<Button>()!.Clicked += () => _modals.Enqueue<SettingsModal>();
        BindData(() => (_machine.IsListening, _machine.CurrentState is RecordingState), Show);
    }

    private void Show((bool IsListening, bool IsHearing) state)
    {
        Node.Get<Button>()!.IsInteractable = state.IsListening;
        Icon.Color = state.IsHearing ? Look.Energy : Look.Level;
        _tweens.Kill(Face);
        if (state.IsHearing)
            _tweens.Sequence(Face).Append(_tweens.ScaleTo(Face, 1.2f, Beat).Ease(Ease.InOutSine)).Loop(backAndForth: true);
        else
            _tweens.ScaleTo(Face, state.IsListening ? 1 : 0, Time).Ease(Ease.OutCubic);
    }
}
