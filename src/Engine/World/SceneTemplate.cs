namespace Engine;

/// <summary>How a scene is made: nodes under its root, services in its container.</summary>
public abstract class SceneTemplate
{
    /// <summary>A scene whose world and services this one joins.</summary>
    public virtual string? ParentScene => null;

    /// <summary>Reads ahead what takes long, so that a loader can move meanwhile. Building the scene then finds it in memory.</summary>
    public virtual Task Prepare(Content content) => Task.CompletedTask;

    public abstract void Build(Scene scene);
}
