using System.Numerics;

namespace Nubbix.Game.MiniGames.EggsRoom.Taking;

/// <summary>The stand: it holds the egg that is to be opened next.</summary>
public sealed class EggTaker(Node button) : Component
{
    private const float ANIMATION_TIME = 0.5f;

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly EggRoomAudioConfig _sounds = null!;

    private readonly StartOpenLootBoxButton _button = button.Get<StartOpenLootBoxButton>()!;

    /// <summary>The middle of an egg that stands here.</summary>
    public Vector3 EggPoint => Node.WorldPosition + new Vector3(0, 2.75f, 0);

    public Vector3 ButtonPoint => button.WorldPosition;

    public DroppedEgg? DroppedEgg { get; private set; }

    /// <summary>An egg stands here, and the button is there.</summary>
    public event Action? Taken;

    public bool IsButtonAt(Ray ray) => _button.Collider.Cast(ray) is not null;

    /// <summary>Another one that was here makes room. Null: it isn't to be opened after all.</summary>
    public void SetDroppedEgg(DroppedEgg? egg)
    {
        if (DroppedEgg != egg)
            ClearDroppedEgg();
        if (egg is null)
            return;
        DroppedEgg = egg;
        egg.Body.IsHeld = true;
        _tweens.Kill(egg.Node);
        _tweens.MoveTo(egg.Node, EggPoint, ANIMATION_TIME).Ease(Ease.OutBack);
        _tweens.TurnTo(egg.Node, Vector3.Zero, ANIMATION_TIME);
        _button.Show();
        _sounds.Magnet.Play();
        Taken?.Invoke();
    }

    /// <summary>What stood here tumbles down to the others, and not before the button.</summary>
    private void ClearDroppedEgg()
    {
        if (DroppedEgg is not { } egg)
            return;
        _tweens.Kill(egg.Node);
        egg.Body.IsHeld = false;
        egg.Body.Velocity = new Vector3(-4, 3, 3.5f);
        Forget();
    }

    /// <summary>Its egg is being opened.</summary>
    public void PushButton()
    {
        _sounds.ButtonClick.Play();
        _button.PushButton();
        Forget();
    }

    private void Forget()
    {
        DroppedEgg = null;
        _button.Hide();
    }

    protected override void OnWake()
    {
        Node.Add(button);
        // no egg may roll to where the button comes up
        Node.Add(new Node("Bumper", new Body(Form.Ball(0.85f)) { IsHeld = true }) { Position = button.Position });
    }
}
