namespace Nubbix.Game.MiniGames.BubbleSmile.Board;

/// <summary>
/// Draws the bubbles as sprites, because seventy models would be too slow on a weak computer. Draw order is unselected bubbles, halos, selected bubbles, so that
/// the halos merge into one outline around a group.
/// </summary>
public sealed class LevelView : Graphic
{
    /// <summary>Sprite size in slot widths. The factor 1.25 allows for the texture's margin; 1.02 makes a bubble slightly wider than its slot.</summary>
    private const float PictureSize = 1.25f * 1.02f;

    /// <summary>Seconds between a bubble's chances to blink, which it takes every other time on average, and the length of a blink.</summary>
    private const float BlinkRate = 5, BlinkTime = 0.14f;

    private static readonly Color Picked = Color.Hex("FFDB45");

    private readonly Dictionary<BubbleType, (Texture Awake, Texture Blinking)> _faces = [];
    private Texture _halo = null!;

    [Inject] private readonly Level _level = null!;
    [Inject] private readonly Content _content = null!;

    public override bool IsTouchable { get; set; }

    protected override void OnWake()
    {
        foreach (var type in Enum.GetValues<BubbleType>())
            _faces[type] = (Load($"{type}"), Load($"{type}-blinking"));
        _halo = Load("halo");

        Texture Load(string name) => _content.Load<Texture>($"pictures/bubbles/{name}");
    }

    protected override void Draw(Brush brush)
    {
        LevelItem[] items = [.. _level.Grid.PlayZone.Select(slot => slot.Item).OfType<LevelItem>()];
        foreach (var item in items.Where(item => item.Highlight is null))
            DrawFace(item);

        LevelItem[] picked = [.. items.Where(item => item.Highlight is not null)];
        // a white edge lets a yellow halo stand out from yellow bubbles
        foreach (var item in picked)
            DrawPicture(item, _halo, Color.White, 1.05f);
        foreach (var item in picked.Where(item => item.Highlight == HighlightType.Yellow))
            DrawPicture(item, _halo, Picked);
        foreach (var item in picked)
            DrawFace(item);

        void DrawFace(LevelItem item)
        {
            var (awake, blinking) = _faces[item.Type];
            var beats = Clock.Time / BlinkRate + item.Phase;
            var blinks = beats % 1 * BlinkRate < BlinkTime && HashCode.Combine(item.Phase, (int)beats) % 2 == 0;
            DrawPicture(item, blinks ? blinking : awake, Color.White);
        }

        void DrawPicture(LevelItem item, Texture picture, Color color, float size = 1) =>
            brush.Picture(item.Place, item.Scale * size * _level.Grid.SlotWidth * PictureSize, 0, picture, color);
    }
}
