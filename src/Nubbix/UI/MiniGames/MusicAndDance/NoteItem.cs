using System.Numerics;

namespace Nubbix.UI.MiniGames;

/// <summary>A falling note, shown as a coin with a symbol. It pulses until it is tapped, then bursts.</summary>
public sealed class NoteItem : Component, IPointerDown
{
    /// <summary>Seconds for which a new note is only a flash. It can be hit already.</summary>
    public const float FlashTime = 0.25f;

    private const float Width = 126, GrowTime = 0.5f, BurstTime = 0.6f;
    private const float PulseSize = 1.25f, SlowPulseTime = 0.25f, QuickPulseTime = 0.125f, PulsePause = 0.25f;
    private const int SlowPulses = 3;

    private static readonly (string Name, Color Light)[] Colours = [("blue", Color.Hex("7FD8FF")), ("green", Color.Hex("B6F277")), ("purple", Color.Hex("CFA9FF"))];
    private static readonly string[] Signs = ["one", "two", "three"];

    [Inject] private readonly Tweens _tweens = null!;

    private readonly InvokableEvent<NoteItem> _onNotePointerDown = new();
    private readonly ParticleSystem _flash = Sparkles.Emitter(Color.White, duration: 0.15f, radius: 20);
    private readonly ParticleSystem _burst;
    private readonly CanvasGroup _presence = new() { Alpha = 0 };
    private readonly RectNode _coin;

    private NoteItem(string colour, Color light, string sign)
    {
        _burst = Sparkles.Emitter(light, duration: 0.1f, radius: 30);
        (_burst.Burst, _burst.Speed, _burst.Size) = (20, (220, 620), (26, 56));
        _coin = new RectNode("Coin", _presence, new Image { Picture = $"pictures/notes/{colour}" }, new RectNode("Sign", new Image { Picture = $"pictures/notes/{sign}" }).Stretch())
            { SizeDelta = new Vector2(Width), Scale = default };
    }

    public Event<NoteItem> OnNotePointerDown => _onNotePointerDown;

    /// <summary>Whether the note has fallen past the bottom of the screen.</summary>
    public bool IsOffscreen => Rect.AnchoredPosition.Y < -Camera.Screen.Y;
    public bool IsBelowTutorialHeight => Rect.AnchoredPosition.Y < -Camera.Screen.Y / 2;
    public Vector2 MiddleOnScreen => Rect.MiddleOnScreen;

    /// <summary>Builds a note with a random colour and symbol, at a random position on the screen's top edge.</summary>
    public static RectNode Template(Random random)
    {
        var (colour, light) = Colours[random.Next(Colours.Length)];
        var note = new NoteItem(colour, light, Signs[random.Next(Signs.Length)]);
        return new RectNode("Note", note, Sparkles.Template(note._flash), note._coin, Sparkles.Template(note._burst))
            { Anchor = new Vector2(0, 1), AnchoredPosition = new Vector2(random.Range(Width / 2, Camera.Screen.X - Width / 2), 0), SizeDelta = new Vector2(Width) };
    }

    public void Fall(float distance) => Rect.AnchoredPosition -= new Vector2(0, distance);

    public void OnPointerDown(PointerEvent pointer) => _onNotePointerDown.Invoke(this);

    public void Burst()
    {
        _coin.IsActive = false;
        _burst.Play();
        _tweens.To(this, 0, 1, BurstTime, _ => { }).OnDone(Node.Destroy);
    }

    protected override void OnStart()
    {
        _tweens.ScaleTo(_coin, 1, GrowTime).Ease(Ease.OutBack);
        Waits.Forget(Flash);
        Waits.Forget(Pulse);
    }

    private async Task Flash()
    {
        _flash.Play();
        await Waits.Delay(FlashTime);
        _presence.Alpha = 1;
    }

    /// <summary>Pulses until the note is hit, slowly at first.</summary>
    private async Task Pulse()
    {
        for (var count = 0; _coin.IsActive; count++)
        {
            var seconds = count < SlowPulses ? SlowPulseTime : QuickPulseTime;
            await _tweens.ScaleTo(Node, PulseSize, seconds);
            await _tweens.ScaleTo(Node, 1, seconds);
            await Waits.Delay(PulsePause);
        }
    }
}
