using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Scenes;

namespace Nubbix.Game.Services.Customization;

/// <summary>What the player tries on, and the fitting room where a second pet wears it.</summary>
public interface ICustomizationPreviewService
{
    CustomizationProfile CurrentPreviewProfile { get; }

    void Bootstrap();
    void PreviewItem(BaseCustomizationItemConfig? item);

    /// <summary>The second profile fills the slots that the first leaves empty.</summary>
    void ResetPreview(CustomizationProfile profile, CustomizationProfile fallback = default);

    void SetDefaultByType(CustomizationType slot, CustomizationProfile defaults);

    bool IsDefault(CustomizationType slot, CustomizationProfile defaults);
    bool IsAnyOfTypeSelected(CustomizationType slot);

    bool IsPreviewSceneLoaded();

    /// <summary>The fitting room stands for as long as somebody needs it. Ends when it does, with its picture.</summary>
    Task<RenderTexture> RequestSceneWithPreview();
    void RequestPreviewSceneUnloading();
}

public sealed class CustomizationPreviewService(ICustomizationService customization, IScenesService scenes, Waits waits) : ICustomizationPreviewService
{
    public const string SceneName = "CustomizationFace";

    /// <summary>The id under which the fitting room finds its picture.</summary>
    public const string CustomizationPreviewTexture = "CustomizationPreviewTexture";

    private readonly RenderTexture _picture = new((int)Camera.Screen.X, (int)Camera.Screen.Y) { FollowsScreen = true };
    private int _sceneLoadingRequests;
    private Task _change = Task.CompletedTask;

    public CustomizationProfile CurrentPreviewProfile { get; private set; }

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

    public async Task<RenderTexture> RequestSceneWithPreview()
    {
        _sceneLoadingRequests++;
        await Change();
        return _picture;
    }

    public void RequestPreviewSceneUnloading() => waits.Forget(async () =>
    {
        // the next screen may need it, too
        await waits.NextFrame();
        _sceneLoadingRequests--;
        await Change();
    });

    /// <summary>Whoever comes while the room is built or torn down waits for that, and for what he needs.</summary>
    private Task Change() => _change.IsCompleted ? _change = Settle() : _change;

    private async Task Settle()
    {
        while (IsPreviewSceneLoaded() != _sceneLoadingRequests > 0)
            await (_sceneLoadingRequests > 0 ? scenes.LoadScene(SceneName, LoadMode.Additive, scope => scope.Value(_picture, CustomizationPreviewTexture)) : scenes.UnloadScene(SceneName));
    }
}

public static class CustomizationPreviewServiceInstaller
{
    public static void Install(Container container) => container.Single<CustomizationPreviewService>();
}
