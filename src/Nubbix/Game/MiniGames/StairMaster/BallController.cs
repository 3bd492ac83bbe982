using System.Numerics;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Services.Input;

namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>
/// A character that hops in place while the stairs move towards it. The player changes its lane with a swipe, or with a tap on the left or right half of the
/// screen.
/// </summary>
public sealed class BallController(string companionName, Node figure, Action<bool> hop) : Component
{
    private const float HopHeight = 1.4f, LaneTime = 0.2f, BesideBox = 1.6f, BesideBoxTime = 0.3f;
    private const float SwipeDistance = 60;
    private const int MiddleLane = 1;

    [Inject] private readonly StairsMover _mover = null!;
    [Inject] private readonly IInputService _input = null!;
    [Inject] private readonly Canvases _canvases = null!;
    [Inject] private readonly IMiniGameManager _game = null!;
    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly Content _content = null!;

    private readonly InvokableEvent<float> _onSwipe = new();
    private float? _pressedAt;
    private float _start = Stair.Middle, _goal = Stair.Middle, _moveTime, _moveLength = LaneTime;
    private int _lane = MiddleLane;
    private bool _isHopping;

    public string CompanionName => companionName;

    /// <summary>Whether this is the character that the player controls.</summary>
    public bool IsCurrent
    {
        get;
        set
        {
            field = value;
            (_start, _moveTime) = (Node.Position.X, 0);
        }
    }

    /// <summary>Whether lane changes are allowed. The tutorial disables them at first.</summary>
    public bool CanControl { get; set; } = true;

    /// <summary>Raised with the swipe's distance in UI units, positive to the right, even while the stairs are stopped.</summary>
    public Event<float> OnSwipe => _onSwipe;

    /// <summary>Whether the character is about to land beside a gift box. It can't be steered then.</summary>
    private bool IsAtBox => _mover.Next.IsStageStair && _mover.Part > 0.3f;

    /// <summary>Plays the spinning fall off the stairs, and lets crumbs fly where the character hit them.</summary>
    public async Task Tumble()
    {
        IsCurrent = false;
        var crumbs = PetEffects.Crumbs(_content);
        // large and in front, because the tumbling pet would hide them
        (crumbs.Position, crumbs.Scale) = (Node.Position + new Vector3(0, 0.8f, -1.5f), new Vector3(1.6f));
        Scene.Root.Add(crumbs);
        _ = _tweens.Spin(Node, 700, 1).Ease(Ease.Linear);
        await _tweens.Jump(Node, Node.Position + new Vector3(_lane == 0 ? -2.5f : 2.5f, -7, -2), 4, 1);
        Node.IsActive = false;
    }

    protected override void OnWake()
    {
        Node.Add(figure);
        _input.PointerDown.AddListener(Press, Lifetime);
        _input.PointerUp.AddListener(Release, Lifetime);
    }

    protected override void OnUpdate()
    {
        if (!IsCurrent)
            return;
        var isHopping = !_mover.Pace.IsPaused || _mover.Part > 0;
        if (isHopping != _isHopping)
            hop(_isHopping = isHopping);

        // the stair that ends a stage has a gift box in the middle lane, so land beside it
        var beside = Stair.Middle + (_lane == 0 ? -BesideBox : BesideBox);
        if (IsAtBox && _goal != beside)
            MoveTo(beside, BesideBoxTime);
        _moveTime += Clock.Delta * Scene.TimeScale.Effective;
        var x = float.Lerp(_start, _goal, Math.Min(1, _moveTime / _moveLength));
        Node.Position = new Vector3(x, Stair.Top + 4 * HopHeight * _mover.Part * (1 - _mover.Part), 0);
    }

    private void Press(InputPointer pointer) => _pressedAt = IsCurrent && !_game.IsPaused ? pointer.Position.X : null;

    private void Release(InputPointer pointer)
    {
        if (_pressedAt is not { } start || !IsCurrent || _game.IsPaused || _canvases.Hit(pointer.Position) is not null)
            return;
        var way = pointer.Position.X - start;
        var isSwipe = Math.Abs(way) > SwipeDistance;
        // raise the event before moving: a listener may resume the stairs, and this swipe should then change the lane
        if (isSwipe)
            _onSwipe.Invoke(way);
        if (CanControl && !_mover.Pace.IsPaused && !IsAtBox)
            Move(isSwipe ? way > 0 : pointer.Position.X > Camera.Screen.X / 2);
    }

    private void Move(bool isRight)
    {
        _lane = Math.Clamp(_lane + (isRight ? 1 : -1), 0, Stair.Lanes.Count - 1);
        MoveTo(Stair.Lanes[_lane], LaneTime);
    }

    private void MoveTo(float goal, float seconds) => (_start, _goal, _moveTime, _moveLength) = (Node.Position.X, goal, 0, seconds);
}
