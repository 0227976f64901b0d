global using Brakmoor.Shared.Core;
global using Brakmoor.Shared.Serialization;
global using EngineDI;
global using GameServerProtocol.Sources.SignalBus;
global using MorvelLib.SharedLogic;
global using MorvelLib.SharedLogicBase;
global using QVUtils.Reactive;
global using QVUtils.Sources.Extensions;
