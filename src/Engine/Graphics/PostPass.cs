namespace Engine;

/// <summary>An effect on the whole picture: GLSL that gets the picture so far, and its values.</summary>
public sealed class PostPass(Shader shader)
{
    public Material Material { get; } = new(shader);
    public bool IsOn { get; set; } = true;
}
