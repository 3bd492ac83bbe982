using System.Numerics;

namespace Engine;

/// Something visible that fills its node's rectangle.
public abstract class Graphic : Component
{
    public Color Color { get; set; } = Color.White;
    public Material? Material { get; set; }

    /// Whether pointers stop here. Switch it off for decoration that lies over what can be touched.
    public virtual bool IsTouchable { get; set; } = true;

    public new RectNode Node => (RectNode)base.Node;

    protected internal abstract void Draw(Brush brush);
}

/// Shows its node and all below in another pose than where they stand and are touched, as a pressed button does.
internal interface IDrawnPose
{
    /// What to add to the way from the world to the screen.
    Matrix3x2 DrawnPose(in Matrix3x2 worldToScreen);
}
