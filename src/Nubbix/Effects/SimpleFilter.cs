namespace Nubbix.Effects;

/// <summary>Lays a shader over the picture of the camera beside it, while it is enabled.</summary>
public class SimpleFilter(Shader shader) : Component
{
    private readonly PostPass _pass = new(shader);

    public Material Material => _pass.Material;
    protected Camera Camera => Node.Get<Camera>()!;

    protected override void OnEnable() => Camera.PostPasses.Add(_pass);
    protected override void OnDisable() => Camera.PostPasses.Remove(_pass);
}
