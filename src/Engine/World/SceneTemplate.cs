namespace Engine;

/// How a scene is made: nodes under its root, services in its container.
public abstract class SceneTemplate
{
    /// A scene whose world and services this one joins.
    public virtual string? ParentScene => null;

    public abstract void Build(Scene scene);
}
