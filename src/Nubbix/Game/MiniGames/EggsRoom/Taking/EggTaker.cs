using System.Numerics;
using Nubbix.Game.Vivarok.Home;

namespace Nubbix.Game.MiniGames.EggsRoom.Taking;

/// <summary>The stand: it holds the egg that is to be opened next.</summary>
public sealed class EggTaker(Node button) : Component
{
    private const float ANIMATION_TIME = 0.5f;

    /// <summary>High enough to clear the stand's rim from anywhere on the floor.</summary>
    private const float JumpHeight = 3;

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly EggRoomAudioConfig _sounds = null!;
    [Inject] private readonly Content _content = null!;

    private readonly StartOpenLootBoxButton _button = button.Get<StartOpenLootBoxButton>()!;
    private ParticleSystem _particleSystem = null!;

    /// <summary>World position of the centre of an egg on the stand.</summary>
    public Vector3 EggPoint => Node.WorldPosition + new Vector3(0, 2.75f, 0);

    public Vector3 ButtonPoint => button.WorldPosition;

    public DroppedEgg? DroppedEgg { get; private set; }

    /// <summary>Raised when an egg is put on the stand and the button that opens it appears.</summary>
    public event Action? Taken;

    public bool IsButtonAt(Ray ray) => _button.Collider.Cast(ray) is not null;

    /// <summary>Puts an egg on the stand and pushes off the previous one. Null clears the stand.</summary>
    public void SetDroppedEgg(DroppedEgg? egg)
    {
        if (DroppedEgg != egg)
            ClearDroppedEgg();
        if (egg is null)
            return;
        DroppedEgg = egg;
        egg.Body.IsHeld = true;
        _tweens.Kill(egg.Node);
        _tweens.Jump(egg.Node, EggPoint, JumpHeight, ANIMATION_TIME);
        _tweens.TurnTo(egg.Node, Vector3.Zero, ANIMATION_TIME);
        _button.Show();
        _sounds.Magnet.Play();
        _particleSystem.Play();
        Taken?.Invoke();
    }

    /// <summary>Throws the current egg off the stand, sideways so that it doesn't land in front of the button.</summary>
    private void ClearDroppedEgg()
    {
        if (DroppedEgg is not { } egg)
            return;
        _tweens.Kill(egg.Node);
        egg.Body.IsHeld = false;
        egg.Body.Velocity = new Vector3(-4, 3, 3.5f);
        DroppedEgg = null;
        HideButton();
    }

    /// <summary>Animates the button press. The button then disappears; an egg that is about to be opened stays on the stand.</summary>
    public void PushButton()
    {
        _sounds.ButtonClick.Play();
        _button.PushButton();
        if (DroppedEgg is not null)
            HideButton();
    }

    private void HideButton()
    {
        _button.Hide();
        _particleSystem.Stop();
    }

    protected override void OnWake()
    {
        Node.Add(button);
        var sparkles = PetEffects.Sparkles(_content, radius: 1.5f);
        sparkles.Position = new Vector3(0, 2.75f, 0.6f);
        _particleSystem = sparkles.Get<ParticleSystem>()!;
        _particleSystem.PlaysOnStart = false;
        Node.Add(sparkles);
        // an invisible collider that keeps eggs from rolling to where the button appears
        Node.Add(new Node("Bumper", new Body(Form.Ball(0.85f)) { IsHeld = true }) { Position = button.Position });
    }
}
