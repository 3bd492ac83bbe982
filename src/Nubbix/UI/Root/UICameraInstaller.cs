using System.Numerics;

namespace Nubbix.UI;

/// <summary>Binds a camera that renders nothing. It converts the world positions of UI elements to screen positions, so that the pet can look at them.</summary>
public static class UICameraInstaller
{
    public const string CameraId = "UICamera";

    public static void Install(Container container, Node parent)
    {
        var camera = new Camera { IsOrthographic = true, Enabled = false };
        parent.Add(new Node("Interface camera", camera) { Position = new Vector3(0, 0, -100) });
        container.Value(camera, CameraId);
    }
}
