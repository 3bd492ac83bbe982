using System.Numerics;

namespace Engine;

/// <summary>Something visible that fills its node's rectangle.</summary>
public abstract class Graphic : Component
{
    public Color Color { get; set; } = Color.White;
    public Material? Material { get; set; }

    /// <summary>Whether pointers stop here, also without a handler. Pictures and texts let them through unless told otherwise.</summary>
    public virtual bool IsTouchable { get; set; } = true;

    public new RectNode Node => (RectNode)base.Node;

    protected internal abstract void Draw(Brush brush);
}

/// <summary>Shows its node and all below in another pose than where they stand and are touched, as a pressed button does.</summary>
internal interface IDrawnPose
{
    /// <summary>What to add to the way from the world to the screen.</summary>
    Matrix3x2 DrawnPose(in Matrix3x2 worldToScreen);
}
