using System.Globalization;
using System.Numerics;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Services.Analytics;
using Nubbix.Services.Audio;

namespace Nubbix.Game.LevelMap;

/// <summary>
/// A level's marker: a stepping stone, and a sign that shows the level's best reward. The sign parameter is the sign's offset from the stone, with +x to the left.
/// </summary>
public sealed class Level(int number, Vector3 sign) : Component
{
    public const string Layer = "Levels";

    private const float SpriteSize = 0.46f, NumberSize = 0.21f;

    /// <summary>For the sign of the player's current level: its scale, and its minimum distance from the stone in world units, which leaves room for the pet.</summary>
    private const float ScaleFactor = 1.4f, RoomForPet = 1.15f;

    /// <summary>Largest sideways distance from the screen's centre, in world units, at which the current level's enlarged sign is fully visible.</summary>
    private const float Edge = 1.72f;

    /// <summary>Distance beyond the screen's edges, in UI units, at which a marker loads its reward's picture, so that it is there when the marker comes into view.</summary>
    private const float LoadDistance = 300;

    /// <summary>Backward tilt of the sign in degrees, so that it faces the camera above.</summary>
    private const float Lean = -42;

    private static readonly Color Active = Color.Hex("8E6CF6"), Inactive = Color.Hex("FFFBF6"), InactivePoint = Color.Hex("DCCFF7"), InactiveField = Color.Hex("EFE8FA"), Text = Color.Hex("8D7DBB");

    private readonly Node _sign = new("Sign");
    private readonly Sign _number = new() { Text = number.ToString(CultureInfo.InvariantCulture), Size = NumberSize };
    private readonly Sign _done = new() { Picture = "pictures/icons/check", Size = 0.2f };
    private Material _point = null!, _tab = null!, _field = null!;
    private bool _isCurrent, _isVisible, _isSpriteLoaded;
    private Task _rewardLoad = Task.CompletedTask;

    [Inject] private readonly Camera _camera = null!;
    [Inject] private readonly Content _content = null!;
    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly ILevelsRewardsService _levelsRewards = null!;
    [Inject] private readonly IRewardSpriteLoader _sprites = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly IAudioService _audio = null!;

    public Vector3 Sign => sign;

    private Vector3 Place
    {
        get
        {
            if (!_isCurrent)
                return sign;
            var place = sign with { Z = 0 };
            var aside = MathF.MaxMagnitude(sign.X, MathF.CopySign(RoomForPet, sign.X));
            place.X = Math.Clamp(Node.Position.X + aside, -Edge, Edge) - Node.Position.X;
            // where the screen's edge limits the sideways offset, move the sign behind the pet's hand instead
            place.Z -= 1.5f * MathF.Abs(aside - place.X);
            return place;
        }
    }

    private float Size => _isCurrent ? ScaleFactor : 1;

    /// <summary>Shows the marker as passed, current or not yet reached.</summary>
    public void Show(int reached)
    {
        var isReached = number <= reached;
        _isCurrent = number == reached;
        _point.Color = isReached ? Active : InactivePoint;
        _tab.Color = isReached ? Active : Inactive;
        _field.Color = isReached ? Color.White : InactiveField;
        (_number.Color, _number.Outline) = (_isCurrent ? Color.White : Text, _isCurrent ? Active.Shade(2.4f) : null);
        (_number.Node.IsActive, _done.Node.IsActive) = (_isCurrent || !isReached, isReached && !_isCurrent);
        _tweens.Kill(_sign);
        (_sign.Position, _sign.Scale) = (Place, new Vector3(Size));
    }

    /// <summary>Plays the animation for reaching this level.</summary>
    public void Celebrate()
    {
        _sign.Scale = Vector3.One;
        _tweens.ScaleTo(_sign, Size, 0.5f).Ease(Ease.OutBack);
    }

    /// <summary>Reacts to a tap with a sound and a hop of the sign.</summary>
    public void ShowLevelScreen()
    {
        _analytics.TrackEvent("levels_roadmap_screen", "level_press", new() { ["preview_lvl"] = number });
        _audio.GetSource("tap", Lifetime)?.Play();
        _tweens.Complete(_sign);
        _tweens.Jump(_sign, Place, height: 0.3f, seconds: 0.35f);
    }

    protected override void OnWake()
    {
        var step = Node.Add(_content.Load<Model>("models/levels/point").Build("Step", castsShadow: false));
        step.Add(new Collider(Form.Capsule(0.43f, 0.86f)) { Layer = Layer });
        _point = MaterialOf(step, "Point");

        var sign = _content.Load<Model>("models/levels/sign").Build("Board");
        (_tab, _field) = (MaterialOf(sign, "Tab"), MaterialOf(sign, "Field"));
        _sign.Add(sign);
        _sign.Add(new Collider(Form.Box(new Vector3(0.75f, 1.05f, 0.2f), new Vector3(0, 0.55f, 0))) { Layer = Layer });
        _sign.Add(OnBoard(0.335f, _number));
        _sign.Add(OnBoard(0.335f, _done));
        _sign.Angles = new Vector3(Lean, 0, 0);
        Node.Add(_sign);
    }

    /// <summary>Loads the reward's picture shortly before the marker comes into view, and again on its next appearance if there was none.</summary>
    protected override void OnUpdate()
    {
        var wasVisible = _isVisible;
        _isVisible = MathF.Abs(_camera.ToScreen(Node.WorldPosition).Y - Camera.Screen.Y / 2) < Camera.Screen.Y / 2 + LoadDistance;
        if (_isVisible && !wasVisible && !_isSpriteLoaded && _rewardLoad.IsCompleted)
            Waits.Forget(_rewardLoad = ShowReward());
    }

    private async Task ShowReward()
    {
        if (_levelsRewards.GetPreview(number) is not { } rewards || await _sprites.LoadLevelSprite(rewards) is not { } picture)
            return;
        _sign.Add(OnBoard(0.73f, new Sign { Picture = picture, Size = SpriteSize }));
        _isSpriteLoaded = true;
    }

    private static Node OnBoard(float height, Sign sign) => new("Print", sign) { Position = new Vector3(0, height, 0.13f) };

    private static Material MaterialOf(Node model, string part)
    {
        var material = model.Find(part)!.Get<MeshRenderer>()!.Material;
        material.Glow = 0.22f;
        return material;
    }
}
