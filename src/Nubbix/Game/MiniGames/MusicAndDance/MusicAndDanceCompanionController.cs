using System.Numerics;
using Nubbix.Game.Friends;

namespace Nubbix.Game.MiniGames.MusicAndDance;

/// <summary>A dancer's animations. The names match the friends' animator triggers.</summary>
public enum DanceTrigger { Dance, DanceAlt, Happy }

/// <summary>A friend that dances in sync with the music. The front dancer is scaled up.</summary>
public sealed class MusicAndDanceCompanionController(string name) : Component
{
    private const float FrontSize = 1.4f, SizeTime = 1, TurnTime = 0.3f;

    [Inject] private readonly MusicAndDanceMusicPlayer _music = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private readonly Friend _friend = new(name);
    private Vector3? _goal;

    public int CurrentPosIndex { get; private set; } = DanceFloor.Front;

    public bool IsWalking => _goal != null;

    /// <summary>False while a new dancer is still on its way to the floor.</summary>
    public bool HasJoined { get; set; }

    public void TriggerAnimation(DanceTrigger trigger) => _friend.Animator.SetTrigger(trigger.ToString());

    /// <summary>Starts at the front with a jump, then dances.</summary>
    public async Task Begin()
    {
        Node.Scale = new Vector3(FrontSize);
        HasJoined = true;
        _friend.Animator.SetTrigger("Jump");
        await Waits.NextFrame();
        await Waits.Delay(_friend.Length);
        TriggerAnimation(DanceTrigger.Dance);
    }

    /// <summary>Walks to the position with this index, then turns and resumes dancing.</summary>
    public async Task GoTo(int index, float seconds)
    {
        CurrentPosIndex = index;
        var place = DanceFloor.Places[index];
        _goal = place;
        _tweens.Kill(Node);
        _friend.Animator.SetTrigger("Walk");
        Turn(place - Node.Position);
        _ = _tweens.ScaleTo(Node, index == DanceFloor.Front ? FrontSize : 1, SizeTime);
        await _tweens.MoveTo(Node, place, seconds).Ease(Ease.Linear);
        if (_goal != place || IsDestroyed)
            return;
        _goal = null;
        Turn(DanceFloor.Target(index) - place);
        TriggerAnimation(DanceTrigger.Dance);
    }

    protected override void OnWake()
    {
        _friend.Music = () => _music.Beats;
        Node.Add(_friend);
    }

    private void Turn(Vector3 direction)
    {
        var to = Quaternion.CreateFromYawPitchRoll(MathF.Atan2(direction.X, direction.Z), 0, 0);
        _tweens.To(Node, () => Node.Rotation, to, TurnTime, rotation => Node.Rotation = rotation);
    }
}
