/*
 * Holds an on/off state and shows it by swapping a sprite or tinting an image, with an optional
 * tinted face behind. A click runs HandleClick, which flips the state, tells the listeners, plays
 * a sound and redraws. SetState is the silent route for other code: it only stores the value and
 * redraws. Waking connects the button and fetches the sounds.
 */
using Nubbix.Services.Audio;

namespace Nubbix.UI;

public enum SwitchVariants { Sprite, Color }

/// <summary>An on/off button that shows its state by sprite or colour.</summary>
public sealed class ToggleButton : Component
{
    private Action<bool>? _clickAction;
    private AudioSource? _onAudioSource;
    private AudioSource? _offAudioSource;
    /// <summary>
    /// Blocks clicks only; SetState still works while this is false.
    /// </summary>
    private bool _isAvailable = true;

    /// <summary>
    /// Without an audio service both sources stay null, and clicks make no sound.
    /// </summary>
    [Inject(Optional = true)] private readonly IAudioService? _audioService = null;
    [Inject] private readonly Tweens _tweens = null!;

    /// <summary>Defaults to the Button on the same node.</summary>
    public Button? Button { get; init; }
    public Image? SpriteTarget { get; init; }
    public SwitchVariants Type { get; init; }

    /// <summary>Optional surface behind the sprite, tinted with OnColor or OffColor.</summary>
    public Surface? Face { get; init; }
    public Sprite? OnStateSprite { get; init; }
    public Sprite? OffStateSprite { get; init; }
    public Color OnColor { get; init; } = Color.White;
    public Color OffColor { get; init; } = Color.White;
    public bool HasSounds { get; init; } = true;
    public string OnSoundSourceId { get; init; } = "toggleOn";
    public string OffSoundSourceId { get; init; } = "toggleOff";
    public bool IsOnByDefault { init => IsOn = value; }

    public bool IsOn { get; private set; }

    public void AddListener(Action<bool> action) => _clickAction += action;
    public void RemoveListener(Action<bool> action) => _clickAction -= action;
    public void RemoveListeners() => _clickAction = null;

    /// <summary>Sets the state without notifying the listeners.</summary>
    public void SetState(bool value)
    {
        IsOn = value;
        ApplyVisuals();
    }

    public void SetAvailability(bool value) => _isAvailable = value;

    protected override void OnWake()
    {
        (Button ?? Node.Get<Button>()!).Clicked += HandleClick;
        if (!HasSounds)
            return;
        _onAudioSource = _audioService?.GetSource(OnSoundSourceId, Lifetime);
        _offAudioSource = _audioService?.GetSource(OffSoundSourceId, Lifetime);
    }

    private void HandleClick()
    {
        if (!_isAvailable)
            return;
        IsOn = !IsOn;
        // Listeners receive the new value and may call SetState to undo it. If a click turns false
        // into true and a listener sets false again, IsOn is read afresh below, so the off sound
        // plays and the off look is drawn.
        _clickAction?.Invoke(IsOn);

        // a listener may have reverted the change
        (IsOn ? _onAudioSource : _offAudioSource)?.Play();
        ApplyVisuals();
    }

    private void ApplyVisuals()
    {
        // The face is tinted in both variants, even when there is no sprite target.
        Face?.Color = IsOn ? OnColor : OffColor;
        if (SpriteTarget is null)
            return;
        if (Type == SwitchVariants.Sprite)
        {
            SpriteTarget.Sprite = IsOn ? OnStateSprite : OffStateSprite;
            return;
        }
        // Stops the previous tint, so that quick clicks don't leave two tweens driving one colour.
        _tweens.Kill(SpriteTarget);
        _tweens.Color(SpriteTarget, IsOn ? OnColor : OffColor, 0.1f);
    }
}
