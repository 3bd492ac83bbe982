namespace Nubbix.UI;

public enum LootBoxPanelPosition { Center, Right }

/// <summary>A thing's picture and a text that take the cross's place, where closing doesn't lead home.</summary>
public sealed record CloseSign(string Thing, string TextKey);

/// <summary>What the header shows. With a handler of its own, the close button does that instead of closing the top screen.</summary>
public sealed class HeaderSetup(
    bool headerEnabled, bool experienceBarEnabled, bool lootBoxPanelEnabled, bool rightButtonEnabled, bool propertiesPanelEnabled,
    LootBoxPanelPosition lootBoxPanelPosition, Action? closeButtonHandler = null)
{
    /// <summary>What most screens want.</summary>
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

    /// <summary>The usual header, for a screen that closes in its own way.</summary>
    public static HeaderSetup ClosedBy(Action handler) => new(true, true, true, true, false, LootBoxPanelPosition.Center, handler);
}

/// <summary>A screen that says what the header shows above it. The same setup comes back as long as nothing is to change.</summary>
public interface IHeaderSetupProvider
{
    HeaderSetup HeaderSetup { get; }
}
