using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Scenes;

namespace Nubbix.Game.Services.Customization;

/// <summary>Holds the outfit that the player is trying on, and loads the preview scene in which a second pet wears it.</summary>
public interface ICustomizationPreviewService
{
    CustomizationProfile CurrentPreviewProfile { get; }

    void Bootstrap();
    void PreviewItem(BaseCustomizationItemConfig? item);

    /// <summary>Sets the previewed outfit; empty slots are filled from the fallback.</summary>
    void ResetPreview(CustomizationProfile profile, CustomizationProfile fallback = default);

    void SetDefaultByType(CustomizationType slot, CustomizationProfile defaults);

    bool IsDefault(CustomizationType slot, CustomizationProfile defaults);
    bool IsAnyOfTypeSelected(CustomizationType slot);

    bool IsPreviewSceneLoaded();

    /// <summary>The texture that the preview scene is rendered into.</summary>
    RenderTexture CustomizationPreviewTexture { get; }

    /// <summary>
    /// Loads the preview scene and returns its render texture. Reference counted: pair each call with RequestPreviewSceneUnloading, unless
    /// <paramref name="skipRequestRegistration"/> is set to repeat a request.
    /// </summary>
    Task<RenderTexture> RequestSceneWithPreview(bool skipRequestRegistration = false);
    void RequestPreviewSceneUnloading();
}

public sealed class CustomizationPreviewService(ICustomizationService customization, IScenesService scenes, Waits waits) : ICustomizationPreviewService
{
    public const string SceneName = "CustomizationFace";

    private int _sceneLoadingRequests;
    private Task _change = Task.CompletedTask;

    public CustomizationProfile CurrentPreviewProfile { get; private set; }
    public RenderTexture CustomizationPreviewTexture { get; } = new((int)Camera.Screen.X, (int)Camera.Screen.Y) { FollowsScreen = true };

    public void Bootstrap() => CurrentPreviewProfile = default;

    public void PreviewItem(BaseCustomizationItemConfig? item)
    {
        if (item is null)
            return;
        CurrentPreviewProfile = CurrentPreviewProfile.With(item.GetCustomizationTypeByType(), item);
        if (customization.IsItemOwned(item))
            customization.MarkWatchedItem(item.Id);
    }

    public void ResetPreview(CustomizationProfile profile, CustomizationProfile fallback = default)
    {
        foreach (var slot in CustomizationProfile.Slots)
            profile = profile.With(slot, profile[slot] ?? fallback[slot]);
        CurrentPreviewProfile = profile;
    }

    public void SetDefaultByType(CustomizationType slot, CustomizationProfile defaults) => CurrentPreviewProfile = CurrentPreviewProfile.With(slot, defaults[slot]);

    public bool IsDefault(CustomizationType slot, CustomizationProfile defaults) => CustomizationProfile.Slots.Contains(slot) && CurrentPreviewProfile[slot] == defaults[slot];
    public bool IsAnyOfTypeSelected(CustomizationType slot) => CurrentPreviewProfile[slot] is not null;

    public bool IsPreviewSceneLoaded() => scenes.IsLoaded(SceneName);

    public async Task<RenderTexture> RequestSceneWithPreview(bool skipRequestRegistration = false)
    {
        if (!skipRequestRegistration)
            _sceneLoadingRequests++;
        await Change();
        return CustomizationPreviewTexture;
    }

    public void RequestPreviewSceneUnloading() => waits.Forget(async () =>
    {
        // wait a frame, so that the scene stays loaded if the next screen requests it too
        await waits.NextFrame();
        _sceneLoadingRequests--;
        await Change();
    });

    /// <summary>Loads or unloads the scene to match the request count. A call during a load or unload joins the running task.</summary>
    private Task Change() => _change.IsCompleted ? _change = Settle() : _change;

    private async Task Settle()
    {
        while (IsPreviewSceneLoaded() != _sceneLoadingRequests > 0)
            await (_sceneLoadingRequests > 0 ? scenes.LoadScene(SceneName, LoadMode.Additive) : scenes.UnloadScene(SceneName));
    }
}

public static class CustomizationPreviewServiceInstaller
{
    public static void Install(Container container) => container.Single<CustomizationPreviewService>();
}
