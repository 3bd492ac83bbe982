using System.Numerics;

namespace Nubbix.UI.MiniGames;

/// <summary>An attribute of a note: its symbol or its colour.</summary>
public enum NoteParams { One, Two, Three, Blue, Purple, Green }

/// <summary>A marker in the dance game that shows a note colour or symbol. It pulses for a right note and shakes for a wrong one.</summary>
public sealed class NoteTarget : Component
{
    private const float Width = 126;

    /// <summary>Keyframes of the shake: x offset in UI units, duration in seconds and easing.</summary>
    private static readonly (float X, float Seconds, Ease Ease)[] Shake =
        [(-30, 0.1f, Ease.OutQuad), (30, 0.2f, Ease.InOutQuad), (-15, 0.15f, Ease.InOutQuad), (15, 0.15f, Ease.InOutQuad), (0, 0.1f, Ease.InQuad)];

    private readonly Surface _disc = new() { Color = Look.Off, Radius = Width / 2, IsTouchable = false };
    private readonly ParticleSystem _destroyEffect = Sparkles.Emitter(Color.White, duration: 0.1f, radius: 30);
    private RectNode _face = null!;

    [Inject] private readonly Tweens _tweens = null!;

    public NoteParams Param { get; private set; }

    public RectNode Template()
    {
        _destroyEffect.Burst = 20;
        _face = new RectNode("Face", _disc) { SizeDelta = new Vector2(Width) };
        return new RectNode("Note target", this, _face, Sparkles.Template(_destroyEffect));
    }

    /// <summary>Shows a new colour or symbol. The one it replaces bursts first, unless firstSpawn is true.</summary>
    public async Task SetupNoteTarget(NoteParams param, bool firstSpawn)
    {
        var old = Param;
        Param = param;
        if (!firstSpawn)
            await Burst(old);
        _disc.Enabled = param < NoteParams.Blue;
        _face.Find("Picture")?.Destroy();
        _face.Add(new RectNode("Picture", new Image { Picture = $"pictures/notes/{param.ToString().ToLowerInvariant()}" }).Stretch());
    }

    public Task PlaySuccessAnimation()
    {
        _face.Scale = Vector3.One;
        return _tweens.Sequence(_face).Append(_tweens.ScaleTo(_face, 1.2f, 0.2f)).Append(_tweens.ScaleTo(_face, 1, 0.2f)).Ended;
    }

    public async Task PlayMistakeAnimation()
    {
        foreach (var (x, seconds, ease) in Shake)
            await _tweens.MoveTo(_face, new Vector2(x, 0), seconds).Ease(ease);
    }

    private async Task Burst(NoteParams old)
    {
        _face.IsActive = false;
        _destroyEffect.Color = Color.Hex(old switch { NoteParams.Blue => "0000FF", NoteParams.Purple => "801AE6", NoteParams.Green => "00FF00", _ => "E6E6E6" });
        _destroyEffect.Play();
        await Waits.Until(() => !_destroyEffect.IsPlaying);
        _face.IsActive = true;
    }
}
