/*
 * Flies by steering in fixed steps, so that its path doesn't depend on the frame rate. Show and
 * Hide slide _originPoint to the middle or 20 units to one side, and the fly follows because Step
 * steers it back whenever it would stray more than 8 units from that point. OnUpdate picks new
 * directions, runs the steps that are due and beats the wings.
 */
using System.Numerics;

namespace Nubbix.Game.Vivarok.Properties.Visualizers;

/// <summary>A fly that wanders in front of the pet, steering towards a new random direction every second.</summary>
public sealed class Fly : Component
{
    private const float MinSpeed = 0.06f, MaxSpeed = 0.18f;
    private const float StaysInsideRadius = 8;
    private const float ChangeEvery = 1;
    private const float AwayDistance = 20, AwayTime = 1, GoneAfter = 5;

    private const double WingBeat = 0.2;

    /// <summary>Simulation steps per second; speeds are in world units per step.</summary>
    private const float StepsPerSecond = 60;

    [Inject] private readonly Random _random = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private MeshRenderer _renderer = null!;
    private Vector3 _velocity;
    private Vector3 _force;
    private Vector3 _originPoint = new(0, 5, 6);
    /// <summary>
    /// Offset added to the heading; Step eases it towards _targetTurn, so that turns are smooth.
    /// </summary>
    private Vector3 _turn;
    private Vector3 _targetTurn;
    private float _speed;
    private float _sinceChange;
    private float _pendingSteps;
    private double _wingTime;
    private int _departures;

    public bool IsShowing { get; private set; }

    public void Show()
    {
        if (IsShowing)
            return;
        IsShowing = true;
        Node.IsActive = true;
        MoveOrigin(0);
    }

    public void Hide()
    {
        if (!IsShowing)
            return;
        IsShowing = false;
        MoveOrigin(AwayDistance * Side());
        Waits.Forget(Leave(++_departures));
    }

    /// <summary>Adds to the velocity of the next simulation step.</summary>
    public void AddForce(Vector3 force) => _force += force;

    protected override void OnWake()
    {
        _renderer = Node.GetInChildren<MeshRenderer>(withInactive: true).First();
        _originPoint.X = AwayDistance * Side();
        _speed = _random.Range(MinSpeed, MaxSpeed);
        _targetTurn = Direction();
        Node.WorldPosition = _originPoint;
        Node.IsActive = false;
    }

    protected override void OnUpdate()
    {
        if (Node.Get<AudioSource>() is { IsPlaying: false } buzz)
            buzz.Play();

        _sinceChange += Clock.Delta;
        if (_sinceChange > ChangeEvery)
        {
            _sinceChange = 0;
            _targetTurn = Direction();
            _speed = _random.Range(MinSpeed, MaxSpeed);
        }
        // The remainder carries over: at 30 frames per second each frame runs two steps, and at
        // 120 every second frame runs one.
        for (_pendingSteps += Clock.Delta * StepsPerSecond; _pendingSteps >= 1; _pendingSteps--)
            Step();

        _wingTime += Clock.Delta;
        _renderer.Weights[0] = 0.5f + 0.5f * MathF.Sin((float)(_wingTime / WingBeat * Math.Tau));
    }

    private void Step()
    {
        var position = Node.WorldPosition;
        var target = position + Node.Forward + _turn;
        if (Vector3.Distance(_originPoint, target) > StaysInsideRadius)
            _targetTurn = Vector3.Normalize(_originPoint - target);
        var way = target - position;
        // Normalizing a zero vector would give NaN, so the last velocity is kept instead.
        if (way.LengthSquared() > 1e-6f)
            _velocity = Vector3.Normalize(way) * _speed;
        (_velocity, _force) = (_velocity + _force, Vector3.Zero);
        // Closes 4% of the gap per step, or about 91% in 60 steps.
        _turn += (_targetTurn - _turn) * 0.04f;
        Node.WorldPosition = position + _velocity;
        // Faces the fly along its velocity. The next step starts from Node.Forward, so this also
        // carries the heading over.
        Node.WorldRotation = Quaternion.CreateFromYawPitchRoll(
            MathF.Atan2(_velocity.X, _velocity.Z), -MathF.Atan2(_velocity.Y, new Vector2(_velocity.X, _velocity.Z).Length()), 0);
    }

    private async Task Leave(int departure)
    {
        await Waits.Delay(GoneAfter);
        // After a quick hide, show and hide, two waits are pending. Only the one numbered for the
        // latest hide may deactivate the fly.
        if (!IsShowing && departure == _departures)
            Node.IsActive = false;
    }

    private void MoveOrigin(float x)
    {
        // Stops a slide still in progress, which would otherwise write the same X.
        _tweens.Kill(this);
        _tweens.To(this, _originPoint.X, x, AwayTime, value => _originPoint.X = value);
    }

    private int Side() => _random.Next(2) * 2 - 1;

    private Vector3 Direction()
    {
        while (true)
        {
            var point = new Vector3(_random.Range(-1, 1), _random.Range(-1, 1), _random.Range(-1, 1));
            // Rejecting points outside the unit sphere avoids favouring the cube's corners. The
            // result can be shorter than 1.
            if (point.LengthSquared() <= 1)
                return point;
        }
    }
}
