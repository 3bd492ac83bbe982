using System.Numerics;

namespace Nubbix.UI;

/// One of the interface's signs, in a colour of its own.
public sealed class Icon : Component
{
    private readonly string _name;
    private readonly Image _image;

    [Inject] private readonly Content _content = null!;

    private Icon(string name, Color color) => (_name, _image) = (name, new Image { Color = color, KeepsAspect = true, IsTouchable = false });

    public static RectNode Template(string name, Color color, float size)
    {
        var icon = new Icon(name, color);
        return new RectNode("Icon", icon, icon._image) { SizeDelta = new Vector2(size) };
    }

    protected override void OnWake() => _image.Sprite = _content.Load<Sprite>($"pictures/icons/{_name}");
}
