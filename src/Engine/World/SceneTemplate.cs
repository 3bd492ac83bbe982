namespace Engine;

/// <summary>How a scene is made: nodes under its root, services in its container.</summary>
public abstract class SceneTemplate
{
    /// <summary>A scene whose world and services this one joins.</summary>
    public virtual string? ParentScene => null;

    public abstract void Build(Scene scene);
}
