namespace Nubbix.Effects.VHS;

public static class VHSPostRendererInstaller
{
    /// Makes the renderer beside a camera known to the camera's scene.
    public static void Install(Container container, Node camera) => container.Value(camera.Add(new VHSPostRenderer()));
}
