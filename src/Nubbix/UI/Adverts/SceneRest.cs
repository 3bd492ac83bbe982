namespace Nubbix.UI.Adverts;

/// <summary>While something covers the whole screen, nobody draws the scene behind it.</summary>
public sealed class SceneRest : Component
{
    [Inject] private readonly Scenes _scenes = null!;

    private Camera[] _resting = [];

    // the first scene holds the interface itself
    protected override void OnEnable() =>
        Set([.. _scenes.All.Skip(1).SelectMany(scene => scene.Root.GetInChildren<Camera>(withInactive: true)).Where(camera => camera is { Enabled: true, Target: null })], isAwake: false);

    protected override void OnDisable() => Set([.. _resting.Where(camera => !camera.IsDestroyed)], isAwake: true);

    private void Set(Camera[] cameras, bool isAwake)
    {
        _resting = cameras;
        foreach (var camera in cameras)
            camera.Enabled = isAwake;
    }
}
