using System.Numerics;

namespace Engine;

/// A symbol of one colour: an SVG path in a square of 48, y downwards, its corners softened.
public sealed class Symbol : Graphic
{
    private ShapeLook _look;
    private Sprite? _sprite;

    [Inject] private readonly Paintings _paintings = null!;

    public Symbol() => IsTouchable = false;

    public required string Path { get; set; }

    protected internal override void Draw(Brush brush)
    {
        var size = Math.Min(Node.Size.X, Node.Size.Y);
        var look = new ShapeLook(Path, MathF.Round(size));
        if (_sprite is null || look != _look)
            (_look, _sprite) = (look, _paintings.Get(look, static it => it.Paint()));
        var min = Node.Corner + (Node.Size - new Vector2(size)) / 2;
        brush.Rectangle(min, min + new Vector2(size), _sprite.Texture, Vector2.Zero, Vector2.One, Color, Material);
    }
}
