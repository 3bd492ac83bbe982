namespace Nubbix.UI;

public enum LootBoxPanelPosition { Center, Right }

/// <summary>What the header shows. With a handler of its own, the close button does that instead of closing the top screen.</summary>
public sealed class HeaderSetup(
    bool headerEnabled, bool experienceBarEnabled, bool lootBoxPanelEnabled, bool rightButtonEnabled, bool propertiesPanelEnabled,
    LootBoxPanelPosition lootBoxPanelPosition, Action? closeButtonHandler = null)
{
    public bool HeaderEnabled => headerEnabled;
    public bool ExperienceBarEnabled => experienceBarEnabled;
    public bool PropertiesPanelEnabled => propertiesPanelEnabled;
    public bool LootBoxPanelEnabled => lootBoxPanelEnabled;
    public LootBoxPanelPosition LootBoxPanelPosition => lootBoxPanelPosition;
    public bool RightButtonEnabled => rightButtonEnabled;
    public Action? CloseButtonHandler => closeButtonHandler;
}

/// <summary>A screen that says what the header shows above it.</summary>
public interface IHeaderSetupProvider
{
    HeaderSetup HeaderSetup { get; }
}
