namespace Engine;

/// <summary>A full-screen post-processing effect: a shader that reads the image so far, and its uniform values.</summary>
public sealed class PostPass(Shader shader)
{
    public Material Material { get; } = new(shader);
    public bool IsOn { get; set; } = true;
}
