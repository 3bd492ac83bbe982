namespace Nubbix.UI.Adverts;

/// <summary>Disables the scene cameras while it is enabled, for screens that cover the whole scene.</summary>
public sealed class SceneCameraDisabler : Component
{
    [Inject] private readonly Scenes _scenes = null!;

    private Camera[] _disabledCameras = [];

    // skip the first scene, which holds the UI
    protected override void OnEnable() =>
        Set([.. _scenes.All.Skip(1).SelectMany(scene => scene.Root.GetInChildren<Camera>(withInactive: true)).Where(camera => camera is { Enabled: true, Target: null })], isEnabled: false);

    protected override void OnDisable() => Set([.. _disabledCameras.Where(camera => !camera.IsDestroyed)], isEnabled: true);

    private void Set(Camera[] cameras, bool isEnabled)
    {
        _disabledCameras = cameras;
        foreach (var camera in cameras)
            camera.Enabled = isEnabled;
    }
}
