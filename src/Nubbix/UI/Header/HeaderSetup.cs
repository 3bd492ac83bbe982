namespace Nubbix.UI;

public enum LootBoxPanelPosition { Center, Right }

/// <summary>A picture and a text that replace the close button's cross, for screens where closing doesn't lead home.</summary>
public sealed record CloseSign(string Thing, string TextKey);

/// <summary>What the header shows. An optional handler replaces the close button's default of closing the top screen.</summary>
public sealed class HeaderSetup(
    bool headerEnabled, bool experienceBarEnabled, bool lootBoxPanelEnabled, bool rightButtonEnabled, bool propertiesPanelEnabled,
    LootBoxPanelPosition lootBoxPanelPosition, Action? closeButtonHandler = null)
{
    /// <summary>The setup of screens that provide none.</summary>
    public static readonly HeaderSetup Default = new(true, true, true, true, false, LootBoxPanelPosition.Center);

    public static readonly HeaderSetup Hidden = new(false, true, true, true, false, LootBoxPanelPosition.Center);

    public bool HeaderEnabled => headerEnabled;
    public bool ExperienceBarEnabled => experienceBarEnabled;
    public bool PropertiesPanelEnabled => propertiesPanelEnabled;
    public bool LootBoxPanelEnabled => lootBoxPanelEnabled;
    public LootBoxPanelPosition LootBoxPanelPosition => lootBoxPanelPosition;
    public bool RightButtonEnabled => rightButtonEnabled;
    public Action? CloseButtonHandler => closeButtonHandler;
    public CloseSign? CloseSign { get; init; }

    /// <summary>The default setup with a custom close handler.</summary>
    public static HeaderSetup ClosedBy(Action handler) => new(true, true, true, true, false, LootBoxPanelPosition.Center, handler);
}

/// <summary>A screen with its own header setup. It should return the same HeaderSetup instance until the setup changes.</summary>
public interface IHeaderSetupProvider
{
    HeaderSetup HeaderSetup { get; }
}
