using System.Numerics;

namespace Engine;

/// <summary>Base class of UI components that draw in their node's rectangle.</summary>
public abstract class Graphic : Component
{
    public Color Color { get; set; } = Color.White;
    public Material? Material { get; set; }

    /// <summary>True if the graphic blocks pointers even without a handler. Images, labels and particle images default to false.</summary>
    public virtual bool IsTouchable { get; set; } = true;

    public new RectNode Node => (RectNode)base.Node;

    protected internal abstract void Draw(Brush brush);
}

/// <summary>Draws a node and its descendants with an extra transform that doesn't affect layout or hit testing, as a pressed button does.</summary>
internal interface IDrawnPose
{
    /// <summary>Returns the screen-space transform to apply after worldToScreen.</summary>
    Matrix3x2 DrawnPose(in Matrix3x2 worldToScreen);
}
