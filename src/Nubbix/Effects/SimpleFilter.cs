namespace Nubbix.Effects;

/// <summary>Applies a shader as a post effect to the camera on the same node, while enabled.</summary>
public class SimpleFilter(Shader shader) : Component
{
    private readonly PostPass _pass = new(shader);

    public Material Material => _pass.Material;
    protected Camera Camera => Node.Get<Camera>()!;

    protected override void OnEnable() => Camera.PostPasses.Add(_pass);
    protected override void OnDisable() => Camera.PostPasses.Remove(_pass);
}
