using System.Numerics;

namespace Nubbix.UI;

/// The picture of a thing in its own colours.
public sealed class Thing : Component
{
    private readonly string _name;
    private readonly Image _image = new() { KeepsAspect = true, IsTouchable = false };

    [Inject] private readonly Content _content = null!;

    private Thing(string name) => _name = name;

    public static RectNode Template(string name, float size)
    {
        var thing = new Thing(name);
        return new RectNode(name, thing, thing._image) { SizeDelta = new Vector2(size) };
    }

    protected override void OnWake() => _image.Sprite = _content.Load<Sprite>($"pictures/things/{_name}");
}
